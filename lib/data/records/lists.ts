import { compare } from '@/lib/format/compare';
import { compareNames } from '@/lib/format/names';

import type { Appointment, Client } from './';

export const byName = (a: Client, b: Client): number => compareNames(a.name, b.name) || compare(a.id, b.id);

export const byDate = (a: Appointment, b: Appointment): number =>
  compare(a.date, b.date) || compare(a.time, b.time) || compare(a.id, b.id);

/** From here on sorting everything again is quicker than moving records one by one. */
const MANY = 50;

/** A new list with the changes in their places, or the same one when nothing changed. Null removes a record. */
export function withChanges<R extends { id: string }>(
  list: R[],
  changes: ReadonlyMap<string, R | null>,
  order: (a: R, b: R) => number,
): R[] {
  if (changes.size === 0) return list;
  if (changes.size > MANY) {
    const changed = [...changes.values()].filter((record) => record !== null);
    return list
      .filter(({ id }) => !changes.has(id))
      .concat(changed)
      .sort(order);
  }
  const next = list.slice();
  for (const [id, record] of changes) {
    const place = record ? placeOf(record, next, order) : -1;
    if (record && next[place]?.id === id) {
      next[place] = record; // most changes leave a record where it is
      continue;
    }
    const old = next.findIndex((one) => one.id === id);
    if (old >= 0) next.splice(old, 1);
    if (record) next.splice(placeOf(record, next, order), 0, record);
  }
  return next;
}

/** By halving: a list of 50,000 needs 16 comparisons. */
function placeOf<R>(record: R, list: R[], order: (a: R, b: R) => number): number {
  let [from, end] = [0, list.length];
  while (from < end) {
    const middle = (from + end) >> 1;
    if (order(list[middle] as R, record) < 0) from = middle + 1;
    else end = middle;
  }
  return from;
}
