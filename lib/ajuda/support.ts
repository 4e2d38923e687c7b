import { settings } from '@/native/settings';

export const SUPPORT_EMAIL = settings.supportEmail;
/** Digits only; empty where the build names no number, and then nobody is offered this way. */
export const SUPPORT_WHATSAPP = settings.supportWhatsApp.replace(/\D/g, '');

export const SUPPORT_HOURS =
  'Segunda a sexta, das 9h às 18h (horário de Brasília), exceto feriados nacionais';
export const SUPPORT_SLA = 'Respondemos em até 1 dia útil.';

/** Whether somebody answers at this moment, wherever the phone is. Holidays are not looked at. */
export function inSupportHours(moment = new Date()): boolean {
  const parts = clock.formatToParts(moment);
  const part = (type: 'weekday' | 'hour') => parts.find((one) => one.type === type)?.value ?? '';
  const hour = Number(part('hour'));
  return !['Sat', 'Sun'].includes(part('weekday')) && hour >= 9 && hour < 18;
}

const clock = new Intl.DateTimeFormat('en-US', {
  timeZone: 'America/Sao_Paulo',
  weekday: 'short',
  hour: 'numeric',
  hourCycle: 'h23',
});

/** A new mail to the people who make the app. */
export function supportMailto(subject: string, body = ''): string {
  const text = body && `&body=${encodeURIComponent(body)}`;
  return `mailto:${SUPPORT_EMAIL}?subject=${encodeURIComponent(subject)}${text}`;
}
