import type { Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import type { SyncedRow } from '@/lib/data/sync/accountTable';

import type { Change, DocumentList } from './documentList';
import { changeOf, documentOf, type DocumentKind } from './documentRows';

type Version = Pick<Change<unknown>, 'id' | 'at'>;

/** Decides what becomes of the documents that the backend has, during one sync. */
export interface DocumentInbox {
  /** Whether a row, of which the times are enough, says something that this device does not know. */
  isNews(row: SyncedRow): boolean;
  /** Takes what is news, and joins it with a change made here if the documents of this kind can be joined. */
  take(rows: SyncedRow[]): Promise<void>;
  /** To be told before changes are sent: even if no reply comes, the backend's version is still this device's own. */
  sending(changes: Version[]): Promise<void>;
  /** To be told when all rows have been read. Gives the number of changes taken. */
  end(): Promise<number>;
}

export function documentInbox<T extends Stamped>(
  { kind, list, account }: { kind: DocumentKind<T>; list: DocumentList<T>; account: Account },
  lastPull: number,
): DocumentInbox {
  const { merge } = kind;
  // Versions sent from here or joined since the last whole pull. What they say and the list here no longer does was
  // taken out by a person, and must not come back.
  const key = `xs_${kind.key}_known`;
  const known = new Set(JSON.parse(account.keys.get(key) ?? '[]') as string[]);
  let taken = 0;

  const know = async (versions: Version[]) => {
    if (!merge || versions.length === 0) return;
    for (const version of versions) known.add(nameOf(version));
    await account.keys.set(key, JSON.stringify([...known]));
  };
  // Of two devices that send at once, the second one overwrites what it has not seen: the first still has it.
  const isChangedHere = (id: string) => list.waits(id) || known.has(nameOf({ id, at: list.changedAt(id) }));
  /** Another device's change, made without knowing of the one made here. */
  const isBeside = (row: SyncedRow) =>
    merge !== undefined &&
    !row.deleted &&
    row.synced_at > lastPull &&
    isChangedHere(row.id) &&
    !known.has(nameOf(versionOf(row)));

  return {
    isNews: (row) => row.updated_at > list.changedAt(row.id) || isBeside(row),

    async take(rows) {
      const beside = rows.filter(isBeside);
      for (const row of beside) {
        const [mine, theirs] = [list.get(row.id), documentOf(kind, row)];
        if (!merge || !mine) continue;
        const at = account.clock(Math.max(mine.updatedAt, theirs.updatedAt));
        const joined = mine.updatedAt < theirs.updatedAt ? merge(mine, theirs) : merge(theirs, mine);
        list.change([{ id: row.id, at, document: { ...joined, updatedAt: at } }]);
        taken += 1;
      }
      await know(beside.map(versionOf));
      taken += await list.receive(rows.map((row) => changeOf(kind, row)));
    },

    sending: know,

    async end() {
      if (known.size > 0) await account.keys.remove(key);
      return taken;
    },
  };
}

const versionOf = (row: SyncedRow): Version => ({ id: row.id, at: row.updated_at });
const nameOf = ({ id, at }: Version): string => `${id} ${at}`;
