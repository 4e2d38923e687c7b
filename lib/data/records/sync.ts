import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { LoginChanged } from '@/lib/data/sync/accountTable';
import { isNetErr, messageOf } from '@/lib/data/sync/netError';
import { askForNews, SHORTENED, type Followed } from '@/lib/data/sync/news';
import { appSyncers, type Syncers } from '@/lib/data/sync/syncers';

import { push } from './push';
import { readerOf } from './receive';
import { probeStartedAt } from './startedAt';
import type { Store } from './store';

import { TABLES, type Table } from './';

export interface SyncResult {
  ok: boolean;
  /** Changes that the backend took. */
  pushed: number;
  /** Clients and appointments that changed here. */
  pulled: number;
  /** Nobody is signed in, so nothing was done. */
  skipped?: boolean;
  /** Changes that the syncers of all other data made here. */
  extra?: number;
  error?: string;
  /** The error was that the backend could not be reached. */
  offline?: boolean;
}

/** One device's side of a sync. */
export interface Device {
  account: Account;
  store: Store;
  client: SupabaseClient;
  syncers?: Pick<Syncers, 'followed' | 'runSyncers'>;
}

/** Brings the device and the backend together once. Every failure is told in the result. */
export async function syncNow({ account, store, client, syncers = appSyncers }: Device): Promise<SyncResult> {
  let pulled = 0;
  try {
    const { data, error } = await client.auth.getSession();
    // Offline, a login that ran out can't be renewed: the person is signed in all the same.
    if (error) throw error;
    // Just after a change of account the login is another's than the data that is still open.
    if (data.session?.user.id !== account.userId) return { ok: true, pushed: 0, pulled: 0, skipped: true };
    await probeStartedAt(client);
    const { pushed, refusal, ...taken } = await push(client, store, account);
    pulled = taken.pulled;
    const followed = new Map([...TABLES.map(follow), ...syncers.followed()]);
    const newsOf = await askForNews(account, { client, userId: account.userId }, followed);
    for (const table of TABLES) {
      const news = newsOf(table);
      if (news?.exist) await news.read(readerOf(store, table, (changed) => (pulled += changed)));
    }
    const extra = await syncers.runSyncers(client, account.userId, newsOf);
    if (refusal) return { ok: false, pushed, pulled, extra, error: refusal.message, offline: false };
    return { ok: true, pushed, pulled, extra };
  } catch (error) {
    if (error instanceof LoginChanged) return { ok: true, pushed: 0, pulled, skipped: true };
    return { ok: false, pushed: 0, pulled, error: messageOf(error), offline: isNetErr(error) };
  }

  function follow(table: Table): [string, Followed] {
    const total = async () => {
      const [row] = await account.sql.all<{ total: number }>(
        `select coalesce(sum(updated_at % ${SHORTENED}), 0) as total from ${table}`,
      );
      return row?.total ?? 0;
    };
    return [table, { table, total }];
  }
}
