import type { SupabaseClient } from '@supabase/supabase-js';

import type { Stamped } from '@/lib/data/records';
import type { Followed, News } from '@/lib/data/sync/news';
import { syncRecords, type Synced } from '@/lib/data/sync/syncRecords';

import type { DocumentList } from './documentList';

export interface SyncedDocs<T extends Stamped> extends Synced<T> {
  shelf: DocumentList<T>;
}

/** The table of these documents, for whoever asks whether it has news. */
export const followedDocs = <T extends Stamped>({ kind, shelf }: SyncedDocs<T>): Followed => ({
  table: kind.table,
  async total() {
    await shelf.load();
    return shelf.total();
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
  await docs.shelf.load();
  const { pulled, refusal } = await syncRecords(docs, client, news);
  if (refusal) throw refusal;
  return pulled;
}
