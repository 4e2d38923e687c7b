import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import type { Stamped } from '@/lib/data/records';
import type { AccountTable } from '@/lib/data/sync/accountTable';
import { knowOwn, SHORTENED, type Followed, type News } from '@/lib/data/sync/news';
import { readRows } from '@/lib/data/sync/readRows';
import { inRequests, sendRows } from '@/lib/data/sync/sendRows';

import { documentInbox, type DocumentInbox, type SyncedDocs } from './documentInbox';
import { madeIn, rowOf } from './documentRows';
import { countUnsent } from './documents';

/** Saved and deleted documents, of all kinds, that the backend does not have yet. */
export const pendingDocsCount = ({ sql }: Account): Promise<number> => countUnsent(sql);

/** The table of these documents, for whoever asks whether it has news. */
export const followedDocs = <T extends Stamped>({ kind, list }: SyncedDocs<T>): Followed => ({
  table: kind.table,
  async total() {
    await list.load();
    return list.state().items.reduce((sum, { updatedAt }) => sum + (updatedAt % SHORTENED), 0);
  },
});

/** Brings one kind of documents and the backend together; gives the number of changes that came from there. */
export async function syncDocs<T extends Stamped>(
  docs: SyncedDocs<T>,
  client: SupabaseClient,
  userId: string,
  news: News,
): Promise<number> {
  // A run that began before the account changed is not for the documents open now.
  if (userId !== docs.account.userId) return 0;
  await docs.list.load();
  const inbox = documentInbox(docs);
  if (news.exist) await news.read(inbox);
  const refusal = await push(docs, { client, name: docs.kind.table, userId }, inbox);
  if (refusal) throw refusal;
  return inbox.taken();
}

/** How often a change is sent in one sync when other devices are always quicker. */
const MOST_TURNS = 3;

/** Sends what the backend does not have, and gives the first refusal. What got through stays sent if the rest fails. */
async function push<T extends Stamped>(
  { kind, list, account }: SyncedDocs<T>,
  remote: AccountTable,
  inbox: DocumentInbox,
): Promise<Error | undefined> {
  const readOnly = (kind.readOnly ?? []).map(([, column]) => column);
  let refusal: Error | undefined;
  let changes = list.unsent().filter(({ document }) => !document || !kind.isHeldBack?.(document));
  for (let turn = 0; turn < MOST_TURNS && changes.length > 0; turn += 1) {
    const left = new Set<string>();
    for (const request of inRequests(changes, (change) => rowOf(kind, change))) {
      if (kind.merge) await list.sending(request);
      const { taken, passed, refused } = await sendRows(remote, request, readOnly);
      refusal ??= [...refused.values()][0];

      const arrived = request.flatMap(({ id, at }) => {
        const row = taken.get(id);
        return row ? { id, at, version: row.updated_at, made: madeIn(kind, row), row } : [];
      });
      await list.arrived(arrived);
      // What has another time now was written with more than was sent, such as a client's answer.
      const asSent = arrived.filter(({ at, version }) => at === version);
      const others = arrived.filter(({ at, version }) => at !== version);
      await knowOwn(
        account,
        kind.key,
        asSent.map(({ row }) => row),
      );

      // Of what was passed over, the backend has a later version, the same one, or another than the one joined.
      await readRows(remote, [...passed, ...others.map(({ id }) => id)], inbox.takePassed);
      for (const id of passed) left.add(id);
    }
    changes = left.size > 0 ? list.unsent().filter(({ id }) => left.has(id)) : [];
  }
  return refusal;
}
