import type { Stamped } from '@/lib/data/records';

import { KINDS, type Change, type Lists, type News } from './records';

/** Compares all lists with what they were. Those in which nothing changed are the same objects, and cost nothing. */
export const newsSince = (before: Lists, now: Lists): News =>
  Object.fromEntries(
    (['clients', 'appointments', ...KINDS] as const).map((name) => [
      name,
      changesIn<Stamped>(before[name], now[name]),
    ]),
  ) as News;

function changesIn<T extends Stamped>(before: readonly T[], now: readonly T[]): Change<T>[] {
  if (before === now) return [];
  const old = new Map(before.map((record) => [record.id, record]));
  const changes: Change<T>[] = [];
  for (const record of now) {
    const was = old.get(record.id);
    old.delete(record.id);
    if (was?.updatedAt !== record.updatedAt) changes.push({ now: record, was });
  }
  return [...changes, ...[...old.values()].map((was) => ({ was }))];
}

/** The ids of those that say something now which they did not say before. */
export const newlySaying = <T extends Stamped>(
  changes: readonly Change<T>[],
  says: (record: T) => unknown,
): Set<string> =>
  new Set(changes.flatMap(({ now, was }) => (now && says(now) && (!was || !says(was)) ? now.id : [])));
