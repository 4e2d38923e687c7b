import { APP_URL } from '@/lib/perfil/publicLinks';
import { settings } from '@/native/settings';

/** Where other calendars read the agenda. */
export const calendarLink = (token: string): string => `${APP_URL}/agenda.ics?t=${token}`;

/** The same address in the form that makes a phone's own calendar subscribe to it. */
export const subscribeLink = (link: string): string => link.replace(/^https:/, 'webcal:');

/** The page on which Google's calendar subscribes to it. */
export const googleSubscribeLink = (link: string): string =>
  `${settings.calendars}/calendar/r?cid=${encodeURIComponent(subscribeLink(link))}`;
