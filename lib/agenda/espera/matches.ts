import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { iso, toMillis, today as currentDay, type Time } from '@/lib/format/dates';

import { overlap, visitsDuring } from '../horarios/conflicts';
import { blockedBy } from '../horarios/daysOff';
import { fromDay } from '../onDay';
import { attendantOf, isAway, visitsOf, type Shop } from '../team';

import type { WaitlistEntry, WaitPeriod } from './records';

/** A cancelled visit whose time is free again, and who waits for it, oldest entry first. */
export interface FreedSlot {
  slot: Appointment;
  matches: WaitlistEntry[];
}

/** After this long nobody expects to be asked any more. */
const FRESH = 14 * 86_400_000;

export const periodOf = (time: Time): Exclude<WaitPeriod, 'qualquer'> =>
  time < '12:00' ? 'manha' : time < '18:00' ? 'tarde' : 'noite';

/** Who still waits. */
export const activeWaits = (entries: readonly WaitlistEntry[], today = currentDay()): WaitlistEntry[] =>
  entries.filter(({ done, dateTo }) => !done && dateTo >= today);

/** Whom the time of a visit suits, whatever service they want; nobody once it has begun. */
export function waitMatches(
  entries: readonly WaitlistEntry[],
  { clientId, date, time }: Pick<Appointment, 'clientId' | 'date' | 'time'>,
  now = Date.now(),
): WaitlistEntry[] {
  if (toMillis(date, time) < now) return [];
  const period = periodOf(time);
  return entries
    .filter(
      (entry) =>
        !entry.done &&
        entry.clientId !== clientId &&
        entry.dateFrom <= date &&
        date <= entry.dateTo &&
        (entry.period === 'qualquer' || entry.period === period),
    )
    .sort((a, b) => a.createdAt - b.createdAt);
}

type Agenda = Pick<Shop, 'appts' | 'team' | 'timeOff' | 'rotation'>;

/** Nobody has taken the time of a cancelled visit since, and who would attend it is there. */
export const isFreeAgain = ({ appts, team, timeOff, rotation }: Agenda, visit: Appointment): boolean =>
  !blockedBy(timeOff, visit.date) &&
  !isAway(rotation, attendantOf(visit.memberId, team), visit.date) &&
  visitsDuring(appts, visit, team).length === 0;

/** The times that were given back lately, each once. */
export function freedSlots(agenda: Agenda, entries: readonly WaitlistEntry[], now = Date.now()): FreedSlot[] {
  const startOf = ({ date, time }: Appointment) => `${date} ${time}`;
  const cancelled = fromDay(agenda.appts, iso(new Date(now)))
    .filter((visit) => visit.status === 'Cancelado' && now - visit.updatedAt < FRESH)
    .sort((a, b) => b.updatedAt - a.updatedAt);
  // A time may have been given back, taken and given back again: the last visit tells how long it is.
  const isLast = (visit: Appointment, place: number) =>
    !visitsOf(cancelled.slice(0, place), visit.memberId, agenda.team).some(
      (later) => later.date === visit.date && overlap(later, visit),
    );
  return cancelled
    .filter((visit, place) => isLast(visit, place) && isFreeAgain(agenda, visit))
    .map((slot) => ({ slot, matches: waitMatches(entries, slot, now) }))
    .filter(({ matches }) => matches.length > 0)
    .sort((a, b) => compare(startOf(a.slot), startOf(b.slot)));
}
