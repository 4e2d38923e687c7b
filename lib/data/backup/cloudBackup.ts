import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account, AccountKeys } from '@/lib/data/account';
import { longBody } from '@/native/longBody';

import type { BackupFile } from './backupFile';
import { jsonText } from './jsonText';
import { buildFullBackup } from './makeBackup';

/** A copy in the cloud, one a day. */
export interface StoredBackup {
  /** "2027-01-31.json" */
  name: string;
  /** In bytes; 0 when it is not known. */
  size: number;
}

export type Frequency = 'semanal' | 'mensal' | 'off';

const FREQ_DAYS: Record<string, number> = { semanal: 7, mensal: 30 };
const KEEP = 8;
const DAY = 24 * 3_600_000;

const BUCKET = 'backups';
const TYPE = 'application/json';
const FREQ = 'auto_backup_freq';
const LAST = 'auto_backup_last';

export const backupDue = (last: number, frequency: Frequency, now = Date.now()): boolean =>
  now - last >= (FREQ_DAYS[frequency] ?? Infinity) * DAY;

/** The copies that are older than the newest ones. A file that someone named otherwise stays. */
export const toPrune = (names: string[], keep = KEEP): string[] =>
  names
    .filter((name) => /^\d{4}-\d\d-\d\d\.json$/.test(name))
    .sort()
    .reverse()
    .slice(keep);

/** Stored as JSON, as all that travels in a backup. */
export function getFreq(keys: AccountKeys): Frequency {
  const stored = keys.get(FREQ)?.replaceAll('"', '');
  return (stored || 'semanal') as Frequency;
}

export const setFreq = (keys: AccountKeys, frequency: Frequency): Promise<void> =>
  keys.set(FREQ, JSON.stringify(frequency));

/** When a copy was last uploaded from this device; 0 for never. */
export const lastBackup = (keys: AccountKeys): number => Number(keys.get(LAST) ?? 0);

/** Copies the account's data to the cloud as it is now; gives the name of the copy. */
export const runBackupNow = async (client: SupabaseClient, account: Account): Promise<string> =>
  uploadBackup(client, account, await buildFullBackup(account));

export async function uploadBackup(
  client: SupabaseClient,
  { userId, keys }: Pick<Account, 'userId' | 'keys'>,
  backup: BackupFile,
): Promise<string> {
  const folder = client.storage.from(BUCKET);
  const name = `${new Date().toISOString().slice(0, 10)}.json`;
  const body = longBody(await jsonText(backup), TYPE);
  const { error } = await folder.upload(`${userId}/${name}`, body, { contentType: TYPE, upsert: true });
  if (error) throw error;
  const old = toPrune((await listBackups(client, userId)).map((stored) => stored.name));
  // What stays now goes after the next one.
  if (old.length > 0) await folder.remove(old.map((each) => `${userId}/${each}`));
  await keys.set(LAST, String(Date.now()));
  return name;
}

/** The newest first. */
export async function listBackups(client: SupabaseClient, userId: string): Promise<StoredBackup[]> {
  const { data, error } = await client.storage
    .from(BUCKET)
    .list(userId, { limit: 50, sortBy: { column: 'name', order: 'desc' } });
  if (error) throw error;
  return data
    .filter(({ name }) => name.endsWith('.json'))
    .map(({ name, metadata }) => ({ name, size: Number(metadata?.size ?? 0) }));
}

export async function downloadBackup(client: SupabaseClient, userId: string, name: string): Promise<string> {
  const { data, error } = await client.storage.from(BUCKET).download(`${userId}/${name}`);
  if (error || !data) throw error ?? new Error('não encontrado');
  return data.text();
}
