import type { SupabaseClient } from '@supabase/supabase-js';

import type { Stamped } from '@/lib/data/records';
import type { News } from '@/lib/data/sync/news';
import { syncRecords, type Synced } from '@/lib/data/sync/syncRecords';

/** Brings one kind of documents and the backend together; gives the number of changes that came from there. */
export async function syncDocs<T extends Stamped>(
  docs: Synced<T>,
  client: SupabaseClient,
  userId: string,
  news: News,
): Promise<number> {
  // A run that began before the account changed is not for the documents open now.
  if (userId !== docs.account.userId) return 0;
  const { pulled, refusal } = await syncRecords(docs, client, news);
  if (refusal) throw refusal;
  return pulled;
}
