import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account, AccountKeys } from '@/lib/data/account';
import { bytesOf } from '@/lib/data/bytesOf';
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
/** The bucket takes 50 MB, and some characters take more than one byte. */
const MOST = 48 * 2 ** 20;
const FREQ = 'auto_backup_freq';
const LAST = 'auto_backup_last';
const REFUSED = 'auto_backup_refused';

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

/** When a copy was last made or found too large: there is no use in trying again before the next one is due. */
export const lastTry = (keys: AccountKeys): number =>
  Math.max(lastBackup(keys), Number(keys.get(REFUSED) ?? 0));

/** Fails with words for the person. */
export class TooLarge extends Error {
  override message = 'O backup ficou grande demais para a nuvem. Em Dados e backup, exporte um arquivo.';
}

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
  const text = await jsonText(backup);
  if (text.length > MOST) {
    await keys.set(REFUSED, String(Date.now()));
    throw new TooLarge();
  }
  const body = longBody(text, TYPE);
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
  // Today's copy may have been replaced since it was last fetched.
  const fresh = client.storage.from(BUCKET).download(`${userId}/${name}`, {}, { cache: 'no-store' });
  // As a stream, because the "blob" of a phone can't be read as a text.
  const { data, error } = await fresh.asStream();
  if (error || !data) throw error ?? new Error('não encontrado');
  return new TextDecoder().decode(await bytesOf(data));
}
