import { blockedBy } from '@/lib/agenda/horarios/daysOff';
import { addDays, iso, parse, timeOf, type Day, type Time } from '@/lib/format/dates';
import { WD_LONG, weekdayName } from '@/lib/format/weekdays';
import type { WorkingHours } from '@/lib/perfil/records';

import type { PublicHours } from './answers';

export interface HoursLine {
  /** 0 for Sunday to 6 for Saturday. */
  day: number;
  label: string;
  /** 09:00–12:00, 13:00–18:00 */
  text: string;
  open: boolean;
}

const WEEK = [1, 2, 3, 4, 5, 6, 0];

/** The week as a sign at the door shows it, from Monday on. */
export function hoursLines(hours?: WorkingHours): HoursLine[] {
  return WEEK.map((day) => {
    const periods = periodsOf(hours, day);
    const text = periods.map(([start, end]) => `${start}–${end}`).join(', ') || 'Fechado';
    return { day, label: WD_LONG[day]!, text, open: periods.length > 0 };
  });
}

export type Opening = { open: true; until: Time } | { open: false; next?: Time };

/** Whether the business is open, and what is next today. */
export function openNow(business: PublicHours, now: Date): Opening {
  const time = timeOf(now);
  const periods = periodsOn(business, iso(now));
  const current = periods.find(([start, end]) => start <= time && time < end);
  if (current) return { open: true, until: current[1] };
  return { open: false, next: periods.find(([start]) => start > time)?.[0] };
}

/** When it opens next: "às 09:00", "amanhã às 09:00", "terça às 09:00"; empty when it stays closed for a week. */
export function opensAgain(business: PublicHours, now: Date): string {
  const today = iso(now);
  const days = Array.from({ length: 7 }, (_, later) => addDays(today, later));
  const starts = days.flatMap((day) => periodsOn(business, day).map(([start]) => ({ day, start })));
  const next = starts.find(({ day, start }) => day > today || start > timeOf(now));
  if (!next) return '';
  const when = next.day === today ? '' : next.day === days[1] ? 'amanhã ' : `${weekdayName(next.day)} `;
  return `${when}às ${next.start}`;
}

const periodsOn = ({ hours, blocked }: PublicHours, day: Day) =>
  blockedBy(blocked, day) ? [] : periodsOf(hours, parse(day).getDay()).sort();

/** A device may have stored anything: only pairs of times count. */
const periodsOf = (hours: WorkingHours | undefined, day: number) =>
  (hours?.[day] ?? []).filter((period) => Array.isArray(period) && isTime(period[0]) && isTime(period[1]));

const isTime = (value: unknown): boolean => /^\d\d:\d\d$/.test(String(value));
