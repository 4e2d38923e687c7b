/*
 * Turns what was settled into changes to write: one for each of four stores, made from the records
 * as they are afterwards, and for visits a list of ids with a function that gives the fields of
 * each. Neither result covers the records of the other.
 */
import type { DataOperations } from '@/lib/data/records/DataProvider';
import type { AllStores } from '@/lib/data/stores';

import { changeOf, type DocumentChange } from './keepTogether';
import { fieldsSet, type Settled } from './settle';

export type SettledStores = Pick<AllStores, 'sales' | 'packages' | 'gifts' | 'club'>;

/** Writes what became paid, but for visits, which are kept elsewhere. */
export const changesOf = (
  { sales, packages, gifts, club }: SettledStores,
  settled: Settled,
): DocumentChange[] => [
  changeOf(sales, afterOf(settled.sales)),
  changeOf(packages, afterOf(settled.packages)),
  changeOf(gifts, afterOf(settled.gifts)),
  changeOf(club, afterOf(settled.club)),
];

/** The visits, as `updateAppointments` takes them. */
export function visitsOf({ appointments }: Settled): Parameters<DataOperations['updateAppointments']> {
  // Keyed by id, so the ids and the lookup below come from one map and cannot differ.
  const fields = new Map(appointments.map((change) => [change.before.id, fieldsSet(change)]));
  // An id that was not settled gets null instead of fields.
  return [[...fields.keys()], ({ id }) => fields.get(id) ?? null];
}

export const afterOf = <T>(changes: readonly { after: T }[]): T[] => changes.map(({ after }) => after);
