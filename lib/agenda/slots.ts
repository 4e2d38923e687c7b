import type { Appointment } from '@/lib/data/records';
import { addDays, type Day, type Time } from '@/lib/format/dates';

import { hoursOn } from './horarios/daysOff';
import { lengthOf, toMin, fmtMin } from './horarios/minutes';
import { onDay } from './onDay';
import type { Shop } from './team';
import { classesOn } from './turmas/ownClasses';

/** For the times of one person, `agendaOf` that one. */
export interface DayQuery extends Omit<Shop, 'team' | 'rotation'> {
  /** Of nobody in particular when absent. */
  isAway?: (date: Day) => boolean;
  date: Day;
  /** What the new visit needs: 60 when absent. */
  durationMin?: number;
  /** Leaves out earlier times. */
  notBefore?: Time;
}

export interface SlotQuery extends DayQuery {
  /** The times nearest to this one are taken; without it, the earliest. */
  prefer?: Time;
  /** How many times to give: 3 when absent. */
  limit?: number;
}

/** Some free start times of a day, in their order. */
export function freeSlots({ prefer = '00:00', limit = 3, ...day }: SlotQuery): Time[] {
  const distance = (start: number) => Math.abs(start - toMin(prefer));
  return openTimes(day)
    .sort((a, b) => distance(a) - distance(b) || a - b)
    .slice(0, limit)
    .sort((a, b) => a - b)
    .map(fmtMin);
}

/**
 * Every start of a day, as its minute, that lies inside the working hours and clear of what is booked. Public booking
 * has the same rule in the backend; both are held to `slots.cases.json`.
 */
export function openTimes({
  appts,
  classes,
  isAway,
  date,
  hours,
  durationMin,
  step,
  timeOff,
  notBefore,
}: DayQuery): number[] {
  if (isAway?.(date)) return [];
  const needed = durationMin || 60;
  const earliest = notBefore ? toMin(notBefore) : 0;
  const taken = [
    ...onDay(appts, date).filter(takesTime),
    ...classesOn(classes, date).map(({ time }) => ({ time })),
  ];
  const busy = taken.map(spanOf);
  const isFree = (start: number) =>
    start >= earliest && !busy.some(([from, to]) => start < to && start + needed > from);

  return hoursOn({ hours, timeOff }, date)
    .flatMap(([from, to]) => starts(toMin(from), toMin(to) - needed, step || 30))
    .filter(isFree);
}

/** Also a visit that is done: its time is not free again. */
export const takesTime = ({ status }: Appointment): boolean => status !== 'Cancelado' && status !== 'No-show';

/** How many days are tried for the next visit. */
const DAYS_TRIED = 14;

interface NextVisitQuery extends Omit<DayQuery, 'date' | 'durationMin' | 'notBefore'> {
  /** The visit just done or booked. */
  appt: Pick<Appointment, 'date' | 'time' | 'durationMin'>;
  today: Day;
  /** Days until the client is expected again: 30 when absent. */
  frequencyDays?: number;
  /** Days on which the client comes anyway. */
  booked?: readonly Day[];
}

/** When to see a client again: the first day with room once the interval is over, at about the same time. */
export function suggestNext({ appt, today, frequencyDays, booked = [], ...day }: NextVisitQuery): {
  date: Day;
  slots: Time[];
} {
  const base = appt.date < today ? today : appt.date;
  const first = addDays(base, Math.max(1, frequencyDays || 30));
  for (let later = 0; later < DAYS_TRIED; later++) {
    const date = addDays(first, later);
    if (booked.includes(date)) continue;
    const slots = freeSlots({ ...day, date, durationMin: appt.durationMin, prefer: appt.time });
    if (slots.length > 0) return { date, slots };
  }
  return { date: first, slots: [] };
}

function spanOf(visit: Pick<Appointment, 'time' | 'durationMin'>): [from: number, to: number] {
  const start = toMin(visit.time);
  return [start, start + lengthOf(visit)];
}

const starts = (first: number, last: number, step: number): number[] =>
  Array.from(
    { length: Math.max(0, Math.floor((last - first) / step) + 1) },
    (_, index) => first + index * step,
  );
