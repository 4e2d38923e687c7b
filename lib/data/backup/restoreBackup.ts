import type { Account } from '@/lib/data/account';
import { keepRestored } from '@/lib/data/account/restoredEntries';
import { deletedMedia, MEDIA_TOMB } from '@/lib/data/media/mediaTomb';
import { readJson } from '@/lib/format/json';
import { entryOf } from '@/lib/perfil/onlyHere';

import type { BackupFile, RestoreMode, WholeMedia } from './backupFile';
import { isBackupKey } from './backupKeys';
import { isList } from './checkBackup';
import { readProfile, recordsOf } from './profileRecords';
import { isDocList, restoredEntry, type Doc } from './restoreDocs';
import { restoredProfile } from './restoredProfile';
import { restoreList } from './restoreList';
import { restoreRecords } from './restoreRecords';

/**
 * Writes a backup that `keepContents` gave into an account that nothing else works with, all of it or nothing. The
 * account has to be opened anew after it. Gives how many records came beside the clients, the visits and what has a
 * place of its own in the backup.
 */
export async function restoreBackup(
  account: Account,
  backup: BackupFile,
  mode: RestoreMode,
): Promise<number> {
  const { sql, keys } = account;
  const { media = [], expenses = [], packages, stores = {} } = backup;
  // The copy in the cloud has no attachments: it says nothing about those that are here.
  const hasMedia = !isCloudCopy(backup);
  const given = Object.entries(stores)
    .filter(([key]) => isBackupKey(key))
    .map(([key, value]) => [key, withoutEmails(key, value)] as const);

  const profile = await restoredProfile(account, await readProfile(sql, keys), backup, mode);

  return sql.transaction(async (tx) => {
    const restore = (key: string, list: Doc[]) => restoreList(tx, account, key, list, mode);
    await restoreRecords(tx, account, backup, mode);
    await restore('expenses', expenses);
    if (packages) await restore('packages', packages);
    const removed = hasMedia ? await restore('media', await withPlaces(media)) : [];

    const entries: Record<string, string> = {};
    let items = 0;
    for (const [key, value] of given) {
      if (isDocList(value)) items += value.length;
      if (isList(key, value)) await restore(key, value);
      else entries[key] = JSON.stringify(restoredEntry(readJson(keys.get(key)), value, mode));
    }
    if (profile) {
      for (const [key, records] of recordsOf(profile))
        await restoreList(tx, account, key, records, 'replace');
      Object.assign(entries, entryOf({ pageStyle: profile.pageStyle }));
    }
    if (removed.length > 0) {
      const gone = Object.fromEntries(removed.map((id) => [id, Date.now()]));
      entries[MEDIA_TOMB] = JSON.stringify({ ...deletedMedia(keys), ...gone });
    }
    await keepRestored(tx, entries);
    return items;

    /** What is in an attachment stays where it lies in the cloud, or goes there anew. */
    async function withPlaces(list: WholeMedia[]): Promise<Doc[]> {
      const here = await tx.all<{ id: string; path: string | null }>(
        `select id, data ->> 'storagePath' as path from documents where store = 'media'`,
      );
      const paths = new Map(here.map(({ id, path }) => [id, path]));
      return list.map(({ data, ...item }) => ({
        ...item,
        storagePath: paths.get(item.id) ?? (data ? null : item.storagePath),
      }));
    }
  });
}

const isCloudCopy = ({ stores, counts }: BackupFile): boolean => stores !== undefined && counts === undefined;

/** A campaign that waited then has long been sent: nobody gets it twice. */
const withoutEmails = (key: string, value: unknown): unknown =>
  key === 'outbox' && Array.isArray(value)
    ? value.filter((message: { kind?: unknown } | null) => message?.kind !== 'email')
    : value;
