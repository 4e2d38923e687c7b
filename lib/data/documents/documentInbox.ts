import type { Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Reader } from '@/lib/data/sync/news';
import { compare } from '@/lib/format/compare';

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
  /** Takes what the backend has in place of a change that it passed over. */
  takePassed(rows: SyncedRow[]): Promise<void>;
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

  /** Joins what was changed on both sides, unless both say the same. */
  const join = (row: SyncedRow): boolean => {
    const [mine, theirs] = [list.get(row.id), documentOf(kind, row)];
    if (!merge || !mine || saysTheSame(kind, mine, theirs)) return false;
    const joined = mine.updatedAt < theirs.updatedAt ? merge(mine, theirs) : merge(theirs, mine);
    const at = account.clock(Math.max(mine.updatedAt, theirs.updatedAt));
    list.change([{ id: row.id, at, document: { ...joined, updatedAt: at }, base: row.updated_at }]);
    return true;
  };

  const take = async (rows: SyncedRow[], isPassed: boolean) => {
    const later: SyncedRow[] = [];
    const known: SyncedRow[] = [];
    for (const row of rows) {
      if (isBeside(row)) {
        if (join(row)) taken += 1;
        else known.push(row);
      } else if (row.updated_at > list.changedAt(row.id)) later.push(row);
      // Of the same time as a change that waits here, it may be another one: the backend will tell.
      else if (isPassed || row.updated_at !== list.waiting(row.id)?.at) known.push(row);
    }
    // Ends when what was joined is written too: only then is the other version known.
    taken += await list.receive(later.map((row) => changeOf(kind, row)));
    await list.arrived(
      known.map((row) => {
        const { id, updated_at: version, deleted } = row;
        // A deletion and an edit may have the same time, and are not the same.
        const at = deleted === !list.get(id) ? version : -1;
        return { id, at, version, made: deleted ? undefined : madeIn(kind, row) };
      }),
    );
  };

  return {
    taken: () => taken,

    missing: async (rows) =>
      rows.filter((row) => row.updated_at > list.changedAt(row.id) || isBeside(row)).map(({ id }) => id),

    take: (rows) => take(rows, false),
    takePassed: (rows) => take(rows, true),

    async compare(times) {
      list.sendLost(times);
    },
  };
}

const saysTheSame = <T extends Stamped>(kind: DocumentKind<T>, one: T, other: T): boolean =>
  textOf(kind.toRow(one)) === textOf(kind.toRow(other));

/** The database gives objects back with their names in another order. */
const textOf = (value: unknown): string => JSON.stringify(value, (_name, part: unknown) => sorted(part));
const sorted = (part: unknown): unknown =>
  part !== null && typeof part === 'object' && !Array.isArray(part)
    ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => compare(a, b)))
    : part;
