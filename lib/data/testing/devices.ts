import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import ws from 'ws';

import type { TestBackend, TestUser } from '@/backend/test/backend';
import type { Account } from '@/lib/data/account';
import { createOperations, type Operations } from '@/lib/data/records/operations';
import { createStore, type Store } from '@/lib/data/records/store';
import { syncNow, type Device, type SyncResult } from '@/lib/data/records/sync';
import { marksOf } from '@/lib/data/sync/marks';
import { createSyncers, type Syncers } from '@/lib/data/sync/syncers';

import { openAccount } from './account';
import { memoryFile, type MemoryFile } from './sql';

/** A phone of a test: a real database, the real client, and a network and a clock that can be disturbed. */
export interface TestDevice extends Operations {
  account: Account;
  store: Store;
  client: SupabaseClient;
  file: MemoryFile;
  /** Take part in its sync. */
  syncers: Syncers;
  sync(): Promise<SyncResult>;
  /** The process starts again: it has its files, and nothing else. */
  restart(): Promise<void>;
  network: Network;
  onOverruled?: Device['onOverruled'];
  /** How far its clock is from the right time. */
  clockError: number;
}

/** Requests that still get through. Of the next one the reply is lost, or it does not leave at all. */
export interface Network {
  left: number;
  then: 'cut off' | 'reply lost';
  /** What happens while a change is on its way to the backend. */
  meanwhile?: (() => Promise<unknown>) | undefined;
}

export async function newDevice(
  backend: Pick<TestBackend, 'url' | 'key'>,
  user: Pick<TestUser, 'id' | 'client'>,
  now: () => number = Date.now,
): Promise<TestDevice> {
  const network: Network = { left: Infinity, then: 'cut off' };
  const device = { network, clockError: 0, file: await memoryFile() } as TestDevice;
  device.client = await signedIn(backend, user, network);
  const entries = new Map<string, string>();
  device.restart = async () => {
    device.syncers = createSyncers();
    device.account = await openAccount(user.id, device.file, entries, () => now() + device.clockError);
    device.store = createStore(device.account);
    Object.assign(device, createOperations(device.store));
  };
  device.sync = () => syncNow(device);
  await device.restart();
  return device;
}

async function signedIn(
  backend: Pick<TestBackend, 'url' | 'key'>,
  user: Pick<TestUser, 'client'>,
  network: Network,
): Promise<SupabaseClient> {
  const client = createClient(backend.url, backend.key, {
    auth: { persistSession: false, autoRefreshToken: false },
    realtime: { transport: ws as never },
    global: {
      async fetch(...request) {
        const { meanwhile } = network;
        if (meanwhile && request[1]?.method === 'POST' && !String(request[0]).includes('/rpc/')) {
          network.meanwhile = undefined;
          await meanwhile();
        }
        network.left -= 1;
        const arrives = network.left >= 0 || (network.left === -1 && network.then === 'reply lost');
        const answer = arrives ? await fetch(...request) : null;
        if (network.left < 0 || !answer) throw new TypeError('fetch failed');
        return answer;
      },
    },
  });
  Object.assign((client as unknown as { rest: object }).rest, { retry: false });
  const { data } = await user.client.auth.getSession();
  if (data.session) await client.auth.setSession(data.session);
  return client;
}

/** Lets time pass on the server, by making older all that it has stamped. */
export async function letPass(backend: TestBackend, devices: TestDevice[], time: number): Promise<void> {
  await backend.db.exec(`do $$ declare name text; begin
    set local session_replication_role = replica;
    for name in select distinct event_object_table from information_schema.triggers where trigger_name = 'keep_newer'
    loop execute format('update public.%I set synced_at = synced_at - ${time}', name); end loop;
    set local session_replication_role = origin;
  end $$`);
  for (const { account } of devices) {
    const marks = await marksOf(account);
    for (const name of marks.names()) {
      const mark = marks.of(name);
      if (mark.newest === 0) continue;
      for (const key of ['since', 'last', 'newest', 'compared'] as const) mark[key] -= time;
      for (const [id, stamp] of mark.recent ?? []) mark.recent?.set(id, stamp - time);
    }
    await marks.save();
  }
}
