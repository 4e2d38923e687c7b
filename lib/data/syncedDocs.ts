import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from './account';
import type { AccountTable, SyncedRow } from './accountTable';
import type { DocumentList } from './documentList';
import type { Content } from './documentOperations';
import { countUnsent } from './documents';
import { pullPages } from './pullPages';
import { readRows } from './readRows';
import type { Stamped } from './records';
import { sendRows } from './sendRows';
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
  const { passedOver, refusal } = await push(docs, remote);
  const since = await pullFrom(account, kind.key, lastPull);
  const { received, seen } = await pull(docs, remote, since, passedOver);
  if (seen !== lastPull) await account.keys.set(watermark, String(seen));
  if (refusal) throw refusal;
  return received;
}

/** Sends what the backend does not have. It passes over a change when it has a later one, or the same. */
async function push<T extends Stamped>({ kind, list }: SyncedDocs<T>, remote: AccountTable) {
  const changes = list.unsent();
  const rows = changes.map(({ id, at, document }) => ({
    ...(document && { ...kind.toRow(document), created_at: document.createdAt }),
    id,
    deleted: !document,
    updated_at: at,
  }));
  const { taken, refused } = await sendRows(remote, rows);
  const answered = changes.filter(({ id }) => !refused.has(id));
  await list.sent(answered);
  const passedOver = answered.map(idOf).filter((id) => !taken.has(id));
  return { passedOver, refusal: [...refused.values()][0] };
}

/** Takes over every later change that was stamped after `since`, and those that stand in the way of what was sent. */
async function pull<T extends Stamped>(
  { kind, list }: SyncedDocs<T>,
  remote: AccountTable,
  since: number,
  passedOver: string[],
) {
  let received = 0;
  const receive = async (rows: SyncedRow[]) => {
    received += await list.receive(
      rows.map((row) => ({
        id: row.id,
        at: row.updated_at,
        document: row.deleted ? null : toDocument(kind, row),
      })),
    );
  };
  const onTimes = async (rows: SyncedRow[]) => {
    await receive(rows.filter((row) => row.deleted));
    const later = rows.filter((row) => !row.deleted && row.updated_at > list.changedAt(row.id));
    await readRows(remote, later.map(idOf), receive);
  };
  await readRows(remote, passedOver, receive);
  // First the times alone: a pull looks again at much that is here already, and photos lie in some documents.
  const seen = await pullPages(remote, since, onTimes, 'id, deleted, updated_at, synced_at');
  return { received, seen };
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

function toDocument<T extends Stamped>(kind: DocumentKind<T>, row: SyncedRow): T {
  const stamps = { id: row.id, createdAt: row.created_at, updatedAt: row.updated_at };
  // The types can't follow that content with id and times is a document.
  return { ...kind.fromRow(row), ...stamps } as unknown as T;
}
