import { addDays, fmtShort, parse, type Day, type Time } from '@/lib/format/dates';
import { WD_LONG } from '@/lib/format/weekdays';
import type { Profile } from '@/lib/perfil/records';

import type { SlotDay } from '../atendimento/reschedule';
import { freeSlots, type SlotQuery } from '../slots';
import { openingOf } from '../team';

import { toMin, fmtMin } from './minutes';

interface OpenSlotsQuery extends Omit<SlotQuery, 'date' | 'notBefore' | 'prefer'> {
  today: Day;
  /** How many days, today being the first. */
  days: number;
  /** Today's times begin after this one and the notice. */
  now: Time;
  noticeHours: number;
}

/** A visit of nothing in particular. */
const SHORTEST = 30;

/** How a business offers its free times. `service` is the name of one, or absent for any. */
export const slotRules = (profile: Pick<Profile, 'booking' | 'services' | 'timeOff'>, service?: string) => ({
  ...openingOf(profile),
  noticeHours: profile.booking?.noticeHours ?? 1,
  durationMin: profile.services.find(({ name }) => name === service)?.durationMin ?? SHORTEST,
});

const LAST_MINUTE = 24 * 60 - 1;

/** The free times of the next days, the earliest of each. Days without any are left out. */
export function openSlotsByDay(query: OpenSlotsQuery): SlotDay[] {
  const { today, days, now, noticeHours, limit = 8, ...day } = query;
  const earliest = Math.min(LAST_MINUTE, toMin(now) + Math.round(noticeHours * 60));
  return Array.from({ length: days }, (_, later) => {
    const date = addDays(today, later);
    const notBefore = later === 0 ? fmtMin(earliest) : undefined;
    return { date, slots: freeSlots({ ...day, date, notBefore, limit }) };
  }).filter(({ slots }) => slots.length > 0);
}

/** "Hoje", "Amanhã", "Sexta 16/05" */
export function dayName(day: Day, today: Day): string {
  if (day === today) return 'Hoje';
  return day === addDays(today, 1) ? 'Amanhã' : `${WD_LONG[parse(day).getDay()]} ${fmtShort(day)}`;
}

interface MessageOptions {
  today: Day;
  /** In percent; 0 for none. */
  discount: number;
  service?: string;
  /** Where to book; empty while nobody can. */
  link: string;
  emoji: string;
  name: string;
}

/** The free times as a text for a status, a group or one person. Empty when there are none. */
export function openSlotsMessage(days: readonly SlotDay[], options: MessageOptions): string {
  const { today, discount, service, link, emoji, name } = options;
  if (days.length === 0) return '';
  const offer = discount > 0 ? `Horários livres com ${discount}% de desconto` : 'Tenho horários livres';
  const forWhat = service ? ` ${discount > 0 ? 'no' : 'para'} ${service}` : '';
  return [
    `${offer}${forWhat}${emoji && ` ${emoji}`}`,
    ...days.map(({ date, slots }) => `• ${dayName(date, today)}: ${slots.join(', ')}`),
    link ? `Garanta o seu: ${link}` : 'Me chama aqui para reservar!',
    discount > 0 && '(Desconto válido só nesses horários.)',
    name && `— ${name}`,
  ]
    .filter(Boolean)
    .join('\n');
}

/** The same times for one client, after the invitation to come back. */
export function offerText(
  invitation: string,
  { date, slots }: SlotDay,
  today: Day,
  discount: number,
): string {
  const times = slots.slice(0, 3).join(', ');
  const less = discount > 0 ? ` com ${discount}% de desconto` : '';
  return `${invitation}\n\nTenho ${dayName(date, today).toLowerCase()} às ${times}${less}.`;
}
