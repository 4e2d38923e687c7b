import type { Stamped } from '@/lib/data/records';

import type { Change, Lists, News } from './records';

/** Compares all lists with what they were. Those in which nothing changed are the same objects, and cost nothing. */
export const newsSince = (before: Lists, now: Lists): News => ({
  clients: changesIn(before.clients, now.clients),
  appointments: changesIn(before.appointments, now.appointments),
  packages: changesIn(before.packages, now.packages),
  club: changesIn(before.club, now.club),
  giftCards: changesIn(before.giftCards, now.giftCards),
  txs: changesIn(before.txs, now.txs),
  bills: changesIn(before.bills, now.bills),
  goals: changesIn(before.goals, now.goals),
  classGroups: changesIn(before.classGroups, now.classGroups),
  media: changesIn(before.media, now.media),
});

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
