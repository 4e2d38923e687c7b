import type { Appointment } from '@/lib/data/records';
import { isValidDate, isValidTime } from '@/lib/format/dates';

import { isActive } from '../isActive';
import { onDay } from '../onDay';
import { agendaOf, visitsOf, type Booked, type Team } from '../team';
import { classesOn } from '../turmas/ownClasses';

import { lengthOf, toMin } from './minutes';

type Placed = Pick<Appointment, 'id' | 'date' | 'time' | 'durationMin' | 'memberId'>;

/** What stands where somebody else is to be booked: a visit, or a class by its name. */
export type Taken = Pick<Appointment, 'id' | 'date' | 'time' | 'service'> &
  (Pick<Appointment, 'clientId'> | { name: string });

/**
 * What is in the way of a visit: all that the same person would have to attend during it, and visits of that person or of
 * the same client that begin less than an hour before or after it. While its day or time is being typed there is none.
 */
export function conflictsWith(shop: Booked, visit: Placed & Pick<Appointment, 'clientId'>): Taken[] {
  if (!isValidDate(visit.date) || !isValidTime(visit.time)) return [];
  const isNear = ({ time }: Appointment) => Math.abs(toMin(time) - toMin(visit.time)) < 60;
  const own = new Set(visitsOf(onDay(shop.appts, visit.date), visit.memberId, shop.team));
  const concerns = (other: Appointment) => own.has(other) || other.clientId === visit.clientId;
  const visits = onDay(shop.appts, visit.date).filter(
    (other) =>
      other.id !== visit.id && isActive(other) && concerns(other) && (isNear(other) || overlap(other, visit)),
  );
  return [...visits, ...classesDuring(shop, visit)];
}

/** All that the same person would have to attend during a visit. */
export const takenDuring = (shop: Booked, visit: Placed): Taken[] => [
  ...visitsDuring(shop.appts, visit, shop.team),
  ...classesDuring(shop, visit),
];

/** Whether two visits of one day need the same minutes. */
export const overlap = (a: Timed, b: Timed): boolean =>
  toMin(a.time) < toMin(b.time) + lengthOf(b) && toMin(b.time) < toMin(a.time) + lengthOf(a);

type Timed = Pick<Appointment, 'time' | 'durationMin'>;

/** Booked visits that the same person would have to attend during this one. */
export const visitsDuring = (
  appointments: readonly Appointment[],
  visit: Placed,
  team: Team,
): Appointment[] =>
  visitsOf(onDay(appointments, visit.date), visit.memberId, team).filter(
    (other) => other.id !== visit.id && isActive(other) && overlap(other, visit),
  );

const classesDuring = (shop: Booked, visit: Placed): Taken[] =>
  classesOn(agendaOf(visit.memberId, shop).classes, visit.date)
    .filter((group) => overlap(group, visit))
    .map(({ id, name, time }) => ({ id, name, date: visit.date, time, service: 'turma' }));
