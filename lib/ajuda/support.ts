import { utcToWall } from '@/lib/agenda/ics/wallTime';
import { weekday } from '@/lib/format/dates';
import { settings } from '@/native/settings';

export const SUPPORT_EMAIL = settings.supportEmail;
/** Digits only; empty where the build names no number, and then nobody is offered this way. */
export const SUPPORT_WHATSAPP = settings.supportWhatsApp.replace(/\D/g, '');

export const SUPPORT_HOURS =
  'Segunda a sexta, das 9h às 18h (horário de Brasília), exceto feriados nacionais';
export const SUPPORT_SLA = 'Respondemos em até 1 dia útil.';

/** Whether somebody answers at this moment, wherever the phone is. Holidays are not looked at. */
export function inSupportHours(moment = Date.now()): boolean {
  const [day = '', time = ''] = utcToWall(moment, 'America/Sao_Paulo').split('T');
  const isWorkday = !['sáb', 'dom'].includes(weekday(day));
  return isWorkday && '09:00' <= time && time < '18:00';
}

/** A new mail to the people who make the app. */
export function supportMailto(subject: string, body = ''): string {
  const text = body && `&body=${encodeURIComponent(body)}`;
  return `mailto:${SUPPORT_EMAIL}?subject=${encodeURIComponent(subject)}${text}`;
}
