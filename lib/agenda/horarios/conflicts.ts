import type { Appointment } from '@/lib/data/records';
import { isValidDate, isValidTime } from '@/lib/format/dates';

import { isActive } from '../isActive';
import { onDay } from '../onDay';
import { visitsOf, type Team } from '../slots';

import { lengthOf, toMin } from './minutes';

/** Booked visits that begin less than an hour before or after a time. While that is being typed there are none. */
export function conflictsWith(
  appointments: readonly Appointment[],
  { id, date, time }: Pick<Appointment, 'date' | 'time'> & { id?: string },
): Appointment[] {
  if (!isValidDate(date) || !isValidTime(time)) return [];
  return onDay(appointments, date).filter(
    (visit) => visit.id !== id && isActive(visit) && Math.abs(toMin(visit.time) - toMin(time)) < 60,
  );
}

type Placed = Pick<Appointment, 'id' | 'date' | 'time' | 'durationMin' | 'memberId'>;

/** Whether two visits of one day need the same minutes. */
export const overlap = (a: Placed, b: Placed): boolean =>
  toMin(a.time) < toMin(b.time) + lengthOf(b) && toMin(b.time) < toMin(a.time) + lengthOf(a);

/** Booked visits that the same person would have to attend during this one. */
export const visitsDuring = (
  appointments: readonly Appointment[],
  visit: Placed,
  team: Team,
): Appointment[] =>
  visitsOf(onDay(appointments, visit.date), visit.memberId, team).filter(
    (other) => other.id !== visit.id && isActive(other) && overlap(other, visit),
  );
