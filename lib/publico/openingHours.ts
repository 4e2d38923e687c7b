import { pad, type Time } from '@/lib/format/dates';
import { WD_LONG } from '@/lib/format/weekdays';
import type { WorkingHours } from '@/lib/perfil/records';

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
export function openNow(hours: WorkingHours | undefined, now: Date): Opening {
  const time = `${pad(now.getHours())}:${pad(now.getMinutes())}`;
  const periods = periodsOf(hours, now.getDay());
  const current = periods.find(([start, end]) => start <= time && time < end);
  if (current) return { open: true, until: current[1] };
  const [next] = periods
    .map(([start]) => start)
    .filter((start) => start > time)
    .sort();
  return { open: false, next };
}

/** A device may have stored anything: only pairs of times count. */
const periodsOf = (hours: WorkingHours | undefined, day: number) =>
  (hours?.[day] ?? []).filter((period) => Array.isArray(period) && isTime(period[0]) && isTime(period[1]));

const isTime = (value: unknown): boolean => /^\d\d:\d\d$/.test(String(value));
