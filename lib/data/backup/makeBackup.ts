import type { Account } from '@/lib/data/account';
import { createBreath } from '@/lib/data/breath';
import { SYNCED_KEYS } from '@/lib/data/documents/syncedStore';
import type { MediaItem } from '@/lib/data/media/records';
import type { Stamped } from '@/lib/data/records';
import { createStore } from '@/lib/data/records/store';
import { ARRIVAL } from '@/lib/data/sync/syncState';
import { readJson } from '@/lib/format/json';

import type { BackupFile } from './backupFile';
import { isBackupKey } from './backupKeys';
import { PROFILE_KEYS, readProfile } from './profileRecords';

/** Tabs that are still to be paid: of what only this device keeps, these alone are money. */
const OPEN_TABS = 'comandas';
/** The lists that only this device keeps. */
const HERE = [OPEN_TABS, 'reminders', 'campaign_segments', 'outbox'];

/** All that the account keeps on this device. What is in the attachments is added when it is written. */
export async function makeFullBackup(account: Account): Promise<BackupFile> {
  const { stores, ...backup } = await read(account);
  for (const key of HERE) stores[key] = [];
  for (const key of account.keys.keys().filter(isBackupKey)) {
    const value = readJson(account.keys.get(key));
    if (value !== undefined) stores[key] = value;
  }
  const lists = { ...backup, ...stores };
  const counts = Object.fromEntries(
    ['clients', 'appointments', 'media', 'expenses', 'packages', ...Object.keys(stores)].flatMap((key) => {
      const list = (lists as Record<string, unknown>)[key];
      return Array.isArray(list) ? [[key, list.length]] : [];
    }),
  );
  return { ...backup, stores, counts };
}

/** The copy for the cloud: all lists of records, without attachments and without the photo of the business. */
export async function buildFullBackup(account: Account): Promise<BackupFile> {
  const { stores, ...backup } = await read(account);
  const { photo: _, ...profile } = backup.profile;
  stores[OPEN_TABS] = readJson(account.keys.get(OPEN_TABS)) ?? [];
  return { ...backup, profile, media: [], stores };
}

async function read(account: Account) {
  // It would take the place of a full one, and delete the rest when it replaces everything.
  if (account.keys.get(ARRIVAL) !== null) throw new Error('seus dados ainda estão chegando neste aparelho.');
  const { clients, appointments } = await createStore(account).loadAll();
  const { media, expenses, packages, ...stores } = await readLists(account);
  return {
    app: 'velmora' as const,
    version: 3,
    exportedAt: new Date().toISOString(),
    profile: (await readProfile(account.sql, account.keys)) as BackupFile['profile'],
    clients,
    appointments,
    // Nobody but their own stores wrote them.
    media: (media ?? []) as MediaItem[],
    expenses: (expenses ?? []) as BackupFile['expenses'],
    packages: (packages ?? []) as BackupFile['packages'],
    stores: stores as Record<string, unknown>,
  };
}

/** The documents of every kind, by the key of their store. What was never used is empty again when all is replaced. */
async function readLists({ sql }: Account): Promise<Record<string, Stamped[]>> {
  const used = await sql.all<{ store: string }>(
    'select distinct store from documents where store not in (select value from json_each(?))',
    [JSON.stringify(PROFILE_KEYS)],
  );
  const lists: Record<string, Stamped[]> = {};
  const breath = createBreath();
  for (const store of [...new Set([...SYNCED_KEYS, ...used.map((row) => row.store)])].sort()) {
    const list: Stamped[] = (lists[store] = []);
    const rows = await sql.all<{ data: string }>(
      'select data from documents where store = ? order by place',
      [store],
    );
    for (const { data } of rows) {
      list.push(JSON.parse(data) as Stamped);
      await breath();
    }
  }
  return lists;
}
