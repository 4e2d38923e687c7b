import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { LoginChanged, type SyncedRow } from '@/lib/data/sync/accountTable';
import { isNetErr, messageOf } from '@/lib/data/sync/netError';
import { pullPages } from '@/lib/data/sync/pullPages';
import { readRows } from '@/lib/data/sync/readRows';
import { appSyncers, pullFrom, type Syncers } from '@/lib/data/sync/syncers';

import { push } from './push';
import { missing, receive } from './receive';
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
  syncers?: Pick<Syncers, 'runSyncers'>;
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
    const { pushed, refusal, ...taken } = await push(client, store, account.userId);
    pulled = taken.pulled;
    for (const table of TABLES) await pull(table);
    const extra = await syncers.runSyncers(client, account.userId);
    if (refusal) return { ok: false, pushed, pulled, extra, error: refusal.message, offline: false };
    return { ok: true, pushed, pulled, extra };
  } catch (error) {
    if (error instanceof LoginChanged) return { ok: true, pushed: 0, pulled, skipped: true };
    return { ok: false, pushed: 0, pulled, error: messageOf(error), offline: isNetErr(error) };
  }

  async function pull(table: Table): Promise<void> {
    const remote = { client, name: table, userId: account.userId };
    const key = `lastPull_${table}`;
    const last = Number((await store.getMeta(key)) ?? 0);
    const from = await pullFrom(account, table, last);
    const take = async (rows: SyncedRow[]) => {
      pulled += await receive(store, table, rows);
    };
    await pullPages(remote, last, async (rows) => {
      await take(rows);
      // Page by page, so that a long first pull goes on where the connection broke.
      await store.setMeta(key, String(rows.at(-1)?.synced_at));
    });
    if (from === last) return;
    // What is read again is mostly here: first the times alone.
    const readMissing = async (rows: SyncedRow[]) =>
      readRows(remote, await missing(store, table, rows), take);
    await pullPages(remote, from, readMissing, 'id, deleted, updated_at, synced_at');
  }
}
