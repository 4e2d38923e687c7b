import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import { checkLogin, LoginChanged } from '@/lib/data/sync/accountTable';
import { isNetErr, messageOf } from '@/lib/data/sync/netError';
import { askForNews, NOTHING } from '@/lib/data/sync/news';
import { appSyncers, type Syncers } from '@/lib/data/sync/syncers';
import { followedTable, syncRecords, type Synced } from '@/lib/data/sync/syncRecords';
import { DeviceError } from '@/native/sqlQueue';

import { KINDS } from './rows';
import { shelfOf } from './shelf';
import type { Store } from './store';

import type { Appointment, Stamped } from './';

export interface SyncResult {
  ok: boolean;
  /** Changes that the backend took. */
  pushed: number;
  /** Clients and appointments that changed here. */
  pulled: number;
  /** Nobody is signed in, or somebody else: these records wait. */
  skipped?: boolean;
  /** Changes that the syncers of all other data made here. */
  extra?: number;
  error?: string;
  /** The error was that the backend could not be reached. */
  offline?: boolean;
  /** The error was that this device could not keep what came. */
  full?: boolean;
}

/** One device's side of a sync. */
export interface Device {
  account: Account;
  store: Store;
  client: SupabaseClient;
  syncers?: Pick<Syncers, 'followed' | 'runSyncers'>;
  /** Hears of a visit of which something typed here or elsewhere doesn't hold; see `saidOfVisit`. */
  onOverruled?: (visit: Appointment) => void;
}

/** Brings the device and the backend together once. Every failure is told in the result. */
export async function syncNow(device: Device): Promise<SyncResult> {
  const { account, store, client, syncers = appSyncers } = device;
  const { userId } = account;
  let [pushed, pulled] = [0, 0];
  let refusal: Error | undefined;
  try {
    // Just after a change of account the login is another's than the data that is still open.
    await checkLogin({ client, userId });
    const clients = { kind: KINDS.clients, shelf: shelfOf(account, store, 'clients'), account };
    const visits = { kind: KINDS.appointments, shelf: shelfOf(account, store, 'appointments'), account };
    const tables = new Map([
      ['clients', followedTable(clients)],
      ['appointments', followedTable(visits)],
      ...syncers.followed(),
    ]);
    const newsOf = await askForNews(account, { client, userId }, tables);
    await sync(clients);
    await sync({ ...visits, onOverruled: device.onOverruled });
    const extra = await syncers.runSyncers(client, userId, newsOf);
    if (refusal) return { ...failed(refusal), pushed, pulled, extra };
    return { ok: true, pushed, pulled, extra };

    async function sync<T extends Stamped>(records: Synced<T>): Promise<void> {
      const outcome = await syncRecords(records, client, newsOf(records.kind.key) ?? NOTHING);
      pushed += outcome.pushed;
      pulled += outcome.pulled;
      refusal ??= outcome.refusal;
    }
  } catch (error) {
    if (error instanceof LoginChanged) return { ok: true, pushed: 0, pulled, skipped: true };
    return { ...failed(error), pushed: 0, pulled };
  }
}

const failed = (error: unknown) => ({
  ok: false,
  error: messageOf(error),
  offline: isNetErr(error),
  full: error instanceof DeviceError,
});
