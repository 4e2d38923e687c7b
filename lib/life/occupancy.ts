import { lengthOf, toMin } from '@/lib/agenda/horarios/minutes';
import { isActive } from '@/lib/agenda/isActive';
import { fromDay } from '@/lib/agenda/onDay';
import type { Appointment } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

const WEEKS = 4;

/** The part of the working hours of the last four weeks that was booked, from 0 to 1. Null without working hours. */
export function occupancy(appts: readonly Appointment[], hours: WorkingHours, today: Day): number | null {
  const open = Object.values(hours)
    .flat()
    .reduce((total, [from, to]) => total + toMin(to) - toMin(from), 0);
  const booked = fromDay(appts, addDays(today, -7 * WEEKS))
    .filter((a) => a.date < today && (a.status === 'Realizado' || isActive(a)))
    .reduce((total, visit) => total + lengthOf(visit), 0);
  return open > 0 ? Math.min(1, booked / (WEEKS * open)) : null;
}
