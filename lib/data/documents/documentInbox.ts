import type { Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Reader } from '@/lib/data/sync/news';

import type { DocumentList } from './documentList';
import { changeOf, documentOf, madeIn, type DocumentKind } from './documentRows';

export interface SyncedDocs<T extends Stamped> {
  kind: DocumentKind<T>;
  list: DocumentList<T>;
  account: Account;
}

/** Decides what becomes of the documents that the backend has, during one sync. */
export interface DocumentInbox extends Reader {
  /** How many changes of other devices were taken. */
  taken(): number;
}

export function documentInbox<T extends Stamped>({ kind, list, account }: SyncedDocs<T>): DocumentInbox {
  const { merge } = kind;
  let taken = 0;

  /** Another device's version, made without knowing of a change that waits here. */
  const isBeside = ({ id, deleted, updated_at }: SyncedRow): boolean => {
    const mine = list.waiting(id);
    if (!merge || !mine || deleted || !list.get(id)) return false;
    // One of the same time may be this device's own, or that of a person who was as quick.
    return updated_at === mine.at || (updated_at > mine.base && !mine.sent?.includes(updated_at));
  };

  /** Joins what was changed on both sides. Whatever says nothing new is known. */
  const join = (row: SyncedRow): boolean => {
    const [mine, theirs] = [list.get(row.id), documentOf(kind, row)];
    if (!merge || !mine) return false;
    const joined = mine.updatedAt < theirs.updatedAt ? merge(mine, theirs) : merge(theirs, mine);
    if (mine.updatedAt === theirs.updatedAt && saysTheSame(kind, joined, mine)) return false;
    const at = account.clock(Math.max(mine.updatedAt, theirs.updatedAt));
    list.change([{ id: row.id, at, document: { ...joined, updatedAt: at }, base: row.updated_at }]);
    return true;
  };

  return {
    taken: () => taken,

    missing: async (rows) =>
      rows.filter((row) => row.updated_at > list.changedAt(row.id) || isBeside(row)).map(({ id }) => id),

    async take(rows) {
      const joined = new Set(rows.filter((row) => isBeside(row) && join(row)));
      const others = rows.filter((row) => !joined.has(row));
      const known = others.filter((row) => row.updated_at <= list.changedAt(row.id));
      // Ends when what was joined is written too: only then is the other version known.
      taken += joined.size + (await list.receive(others.map((row) => changeOf(kind, row))));
      await list.arrived(
        known.map((row) => {
          const { id, updated_at: at, deleted } = row;
          return { id, at, version: at, made: deleted ? undefined : madeIn(kind, row) };
        }),
      );
    },

    async compare(times) {
      list.sendLost(times);
    },
  };
}

const saysTheSame = <T extends Stamped>(kind: DocumentKind<T>, one: T, other: T): boolean =>
  JSON.stringify(kind.toRow(one)) === JSON.stringify(kind.toRow(other));
