import type { Stamped } from '@/lib/data/records';

import type { Change } from './records';

/**
 * Those that come last where there is room for only `most`. Never more than are new: what holds less since today sends
 * nobody away who was there before.
 */
export function tooMany<T>(inOrder: readonly T[], most: number, isNew: (one: T) => boolean): T[] {
  const over = Math.min(inOrder.length - most, inOrder.filter(isNew).length);
  return over > 0 ? inOrder.slice(-over) : [];
}

/**
 * How much a record had room for while phones did not know of each other: it may have been made smaller since. No phone
 * can have taken too much of one that is new here.
 */
export function roomIn<T extends Stamped>(
  record: T,
  changes: readonly Change<T>[],
  sizeOf: (one: T) => number,
): number {
  const change = changes.find(({ now }) => now?.id === record.id);
  if (change && !change.was) return Infinity;
  return Math.max(sizeOf(record), change?.was ? sizeOf(change.was) : 0);
}
