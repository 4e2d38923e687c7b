import type { Appointment } from '@/lib/data/records';
import { isValidDate, isValidTime } from '@/lib/format/dates';

import { isActive } from '../isActive';
import { onDay } from '../onDay';
import { visitsOf, type Team } from '../team';

import { lengthOf, toMin } from './minutes';

type Placed = Pick<Appointment, 'id' | 'date' | 'time' | 'durationMin' | 'memberId'>;

/**
 * Booked visits that begin less than an hour before or after this one, whoever attends them, and those that the same
 * person would have to attend during it. While its day or time is being typed there are none.
 */
export function conflictsWith(
  appointments: readonly Appointment[],
  visit: Placed,
  team: Team,
): Appointment[] {
  if (!isValidDate(visit.date) || !isValidTime(visit.time)) return [];
  const during = visitsDuring(appointments, visit, team);
  const isNear = ({ time }: Appointment) => Math.abs(toMin(time) - toMin(visit.time)) < 60;
  return onDay(appointments, visit.date).filter(
    (other) => other.id !== visit.id && isActive(other) && (isNear(other) || during.includes(other)),
  );
}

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
