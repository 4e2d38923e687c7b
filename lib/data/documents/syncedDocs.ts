import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import type { AccountTable, SyncedRow } from '@/lib/data/sync/accountTable';
import { pullPages } from '@/lib/data/sync/pullPages';
import { readRows } from '@/lib/data/sync/readRows';
import { inRequests, sendRows } from '@/lib/data/sync/sendRows';
import { pullFrom } from '@/lib/data/sync/syncers';

import { documentInbox, type DocumentInbox } from './documentInbox';
import type { DocumentList } from './documentList';
import { rowOf, type DocumentKind } from './documentRows';
import { countUnsent } from './documents';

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
  const inbox = documentInbox(docs, lastPull);
  // Before a change made here takes the place of one that it can be joined with.
  if (kind.merge)
    await readRows(remote, list.unsent().map(idOf), (rows) => inbox.take(rows.filter(inbox.isNews)));
  const refusal = await push(docs, remote, inbox);
  const seen = await pull(remote, await pullFrom(account, kind.key, lastPull), inbox);
  if (seen !== lastPull) await account.keys.set(watermark, String(seen));
  const received = await inbox.end();
  if (refusal) throw refusal;
  return received;
}

/** Sends what the backend does not have, and gives the first refusal. What got through stays sent if the rest fails. */
async function push<T extends Stamped>(
  { kind, list }: SyncedDocs<T>,
  remote: AccountTable,
  inbox: DocumentInbox,
): Promise<Error | undefined> {
  const outgoing = list
    .unsent()
    .filter(({ document }) => !document || !kind.isHeldBack?.(document))
    .map((change) => ({ change, row: rowOf(kind, change) }));
  let refusal: Error | undefined;
  for (const request of inRequests(outgoing)) {
    const changes = request.map(({ change }) => change);
    await inbox.sending(changes);
    const { passed, refused } = await sendRows(remote, request);
    // The backend has a later change, or the same one. As long as that is not here, this one counts as unsent.
    await readRows(remote, passed, inbox.take);
    await list.sent(changes.filter(({ id }) => !refused.has(id)));
    refusal ??= [...refused.values()][0];
  }
  return refusal;
}

/** Takes over what was stamped after `since`. Gives the stamp to go on from next time. */
function pull(remote: AccountTable, since: number, inbox: DocumentInbox): Promise<number> {
  const onTimes = async (rows: SyncedRow[]) => {
    const news = rows.filter(inbox.isNews);
    await inbox.take(news.filter(({ deleted }) => deleted));
    await readRows(remote, news.filter(({ deleted }) => !deleted).map(idOf), inbox.take);
  };
  // First the times alone: a pull looks again at much that is here already, and photos lie in some documents.
  return pullPages(remote, since, onTimes, 'id, deleted, updated_at, synced_at');
}

const idOf = ({ id }: { id: string }) => id;
