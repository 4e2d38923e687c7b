/*
 * Orders clients and appointments, and merges changes into a list without sorting it all again.
 * This needs a list already sorted by the same `order`; the ids settle ties, so that equal names
 * or times still have one fixed order.
 */
import { compareNames } from '@/lib/format/names';

import type { Appointment, Client } from './records';

export const byName = (a: Client, b: Client): number => compareNames(a.name, b.name) || compare(a.id, b.id);

export const byDate = (a: Appointment, b: Appointment): number =>
  compare(a.date, b.date) || compare(a.time, b.time) || compare(a.id, b.id);

/** A new list with the changes in their places, or the same one when nothing changed. Null removes a record. */
export function withChanges<R extends { id: string }>(
  list: R[],
  changes: ReadonlyMap<string, R | null>,
  order: (a: R, b: R) => number,
): R[] {
  if (changes.size === 0) return list;
  // A changed record leaves its old place too, as the change may have moved it.
  const others = list.filter(({ id }) => !changes.has(id));
  const changed = [...changes.values()].filter((record) => record !== null).sort(order);
  const pieces: R[][] = [];
  let from = 0;
  for (const record of changed) {
    // Both sides are sorted, so the search can start at the last place: 2 and 4 put into 1, 3, 5
    // give [1], [2], [3], [4] and the rest, [5].
    const place = placeOf(record, others, from, order);
    pieces.push(others.slice(from, place), [record]);
    from = place;
  }
  return pieces.concat([others.slice(from)]).flat();
}

/** By halving: a list of 50,000 needs 16 comparisons. */
function placeOf<R>(record: R, list: R[], from: number, order: (a: R, b: R) => number): number {
  let end = list.length;
  while (from < end) {
    const middle = (from + end) >> 1;
    if (order(list[middle] as R, record) < 0) from = middle + 1;
    else end = middle;
  }
  return from;
}

const compare = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);
