import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from './account';
import type { AccountTable, SyncedRow } from './accountTable';
import type { Change, DocumentList } from './documentList';
import type { Content } from './documentOperations';
import { countUnsent } from './documents';
import { pullPages } from './pullPages';
import { readRows } from './readRows';
import type { Stamped } from './records';
import { inRequests, sendRows, type Row } from './sendRows';
import { pullFrom } from './syncers';

/** How the documents of one kind travel. */
export interface DocumentKind<T extends Stamped> {
  /** Names the list on this device and its syncer. */
  key: string;
  table: string;
  /** The table's own columns; id, owner and times are added. */
  toRow(document: T): object;
  /** What the document says; id and times are added. */
  fromRow(row: SyncedRow): Content<T>;
  /** Joins a document that two devices changed without knowing of each other. Otherwise the later change wins whole. */
  merge?(earlier: T, later: T): T;
}

interface SyncedDocs<T extends Stamped> {
  kind: DocumentKind<T>;
  list: DocumentList<T>;
  account: Account;
}

/** Saved and deleted documents, of all kinds, that the backend does not have yet. */
export const pendingDocsCount = ({ sql }: Account): Promise<number> => countUnsent(sql);

/** Brings one kind of documents and the backend together; gives the number of changes that came from there. */
export async function syncDocs<T extends Stamped>(
  docs: SyncedDocs<T>,
  client: SupabaseClient,
  userId: string,
): Promise<number> {
  const { kind, list, account } = docs;
  // A run that began before the account changed is not for the documents open now.
  if (userId !== account.userId) return 0;
  await list.load();

  const remote = { client, name: kind.table, userId };
  const watermark = `xs_${kind.key}_pull`;
  const lastPull = Number(account.keys.get(watermark) ?? 0);
  if (kind.merge) await joinUnseen(docs, remote, lastPull, kind.merge);
  let received = 0;
  const receive = async (rows: SyncedRow[]) => {
    received += await list.receive(rows.map((row) => toChange(kind, row)));
  };
  const refusal = await push(docs, remote, receive);
  const seen = await pull(docs, remote, await pullFrom(account, kind.key, lastPull), receive);
  if (seen !== lastPull) await account.keys.set(watermark, String(seen));
  if (refusal) throw refusal;
  return received;
}

type Receive = (rows: SyncedRow[]) => Promise<void>;

/** Sends what the backend does not have, and gives the first refusal. What got through stays sent if the rest fails. */
async function push<T extends Stamped>(
  { kind, list }: SyncedDocs<T>,
  remote: AccountTable,
  receive: Receive,
): Promise<Error | undefined> {
  const outgoing = list.unsent().map((change) => ({ change, row: rowOf(kind, change) }));
  let refusal: Error | undefined;
  for (const request of inRequests(outgoing)) {
    const { passed, refused } = await sendRows(remote, request);
    // The backend has a later change, or the same one. As long as that is not here, this one counts as unsent.
    await readRows(remote, passed, receive);
    await list.sent(request.map(({ change }) => change).filter(({ id }) => !refused.has(id)));
    refusal ??= [...refused.values()][0];
  }
  return refusal;
}

/** Takes over every later change that was stamped after `since`. Gives the stamp to go on from next time. */
function pull<T extends Stamped>(
  { list }: SyncedDocs<T>,
  remote: AccountTable,
  since: number,
  receive: Receive,
): Promise<number> {
  const onTimes = async (rows: SyncedRow[]) => {
    await receive(rows.filter((row) => row.deleted));
    const later = rows.filter((row) => !row.deleted && row.updated_at > list.changedAt(row.id));
    await readRows(remote, later.map(idOf), receive);
  };
  // First the times alone: a pull looks again at much that is here already, and photos lie in some documents.
  return pullPages(remote, since, onTimes, 'id, deleted, updated_at, synced_at');
}

/** Joins what is changed here with what another device sent since the last pull, before one overwrites the other. */
async function joinUnseen<T extends Stamped>(
  { kind, list, account }: SyncedDocs<T>,
  remote: AccountTable,
  lastPull: number,
  join: (earlier: T, later: T) => T,
): Promise<void> {
  const saved = list.unsent().filter(({ document }) => document);
  await readRows(remote, saved.map(idOf), async (rows) => {
    for (const row of rows) {
      const mine = list.get(row.id);
      if (!mine || row.deleted || row.synced_at <= lastPull) continue;
      const at = account.clock(Math.max(mine.updatedAt, row.updated_at));
      const theirs = toDocument(kind, row);
      const joined = mine.updatedAt < theirs.updatedAt ? join(mine, theirs) : join(theirs, mine);
      list.change([{ id: row.id, at, document: { ...joined, updatedAt: at } }]);
    }
  });
}

const idOf = ({ id }: { id: string }) => id;

const rowOf = <T extends Stamped>(kind: DocumentKind<T>, { id, at, document }: Change<T>): Row => ({
  ...(document && { ...kind.toRow(document), created_at: document.createdAt }),
  id,
  deleted: !document,
  updated_at: at,
});

const toChange = <T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): Change<T> => ({
  id: row.id,
  at: row.updated_at,
  document: row.deleted ? null : toDocument(kind, row),
});

function toDocument<T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): T {
  const stamps = { id: row.id, createdAt: row.created_at, updatedAt: row.updated_at };
  // The types can't follow that content with id and times is a document.
  return { ...kind.fromRow(row), ...stamps } as unknown as T;
}
