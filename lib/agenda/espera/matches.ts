import type { Appointment } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { today as currentDay, type Day, type Time } from '@/lib/format/dates';

import { isActive } from '../isActive';
import { fromDay } from '../onDay';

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

/** Whom the time of a visit suits, whatever service they want. */
export function waitMatches(
  entries: readonly WaitlistEntry[],
  { clientId, date, time }: Pick<Appointment, 'clientId' | 'date' | 'time'>,
  today = currentDay(),
): WaitlistEntry[] {
  if (date < today) return [];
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

/** The times that were given back lately, out of the visits as `useData()` lists them. */
export function freedSlots(
  appointments: readonly Appointment[],
  entries: readonly WaitlistEntry[],
  today: Day = currentDay(),
  now = Date.now(),
): FreedSlot[] {
  const visits = fromDay(appointments, today);
  const startOf = ({ date, time }: Appointment) => `${date} ${time}`;
  const held = new Set(visits.filter(isActive).map(startOf));
  return visits
    .filter(
      (visit) => visit.status === 'Cancelado' && !held.has(startOf(visit)) && now - visit.updatedAt < FRESH,
    )
    .map((slot) => ({ slot, matches: waitMatches(entries, slot, today) }))
    .filter(({ matches }) => matches.length > 0)
    .sort((a, b) => compare(startOf(a.slot), startOf(b.slot)));
}
