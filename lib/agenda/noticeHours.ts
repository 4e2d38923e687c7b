import { notificationsSupported } from '@/native/notifications';

/** So many hours before a visit the phone announces it. */
export const NOTICE_HOURS = [24, 2] as const;

/** "24h e 2h antes" */
export const NOTICES_BEFORE = `${NOTICE_HOURS.map((hours) => `${hours}h`).join(' e ')} antes`;

/** A browser rings for nobody: there, what promises a notice says where it comes. */
export const ON_PHONE = notificationsSupported ? 'no celular' : 'no app do celular';
export const FROM_APP = notificationsSupported ? '' : ` ${ON_PHONE}`;

export const NOTICES_COME = `Você recebe avisos ${NOTICES_BEFORE}${FROM_APP}`;
