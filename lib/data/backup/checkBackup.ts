import { SYNCED_KEYS } from '@/lib/data/documents/syncedStore';
import { DEFAULT_TEMPLATES } from '@/lib/perfil/templates';

import type { BackupFile } from './backupFile';
import type { Doc } from './restoreDocs';
import { filled, fits, SHAPES } from './shapes';

/** What no record of a list can be without, and of what form its text is. */
const NEEDED: Record<string, Record<string, RegExp | null>> = {
  clients: { name: null, phone: null },
  // An empty one came from the backend so, and what the app had it takes back.
  appointments: { clientId: null, date: /^(\d{4}-\d\d-\d\d)?$/, time: /^(\d\d:\d\d)?$/ },
  media: { ownerId: null, ownerType: null, kind: null },
  expenses: { date: /^(\d{4}-\d\d-\d\d)?$/, value: null },
  packages: { clientId: null, name: null },
};

/**
 * Looks through all of a backup before anything is written. Fails with words for the person. Gives it with something in the
 * fields that are missing in it and that screens take for given.
 */
export function checkBackup(backup: BackupFile): BackupFile {
  const { profile, stores } = backup;
  const ownPlaces = Object.keys(NEEDED).map((key) => [key, backup[key as 'clients'] ?? []] as const);
  const isWhole =
    fits(profile, SHAPES.profile) &&
    fits(stores, {}) &&
    ownPlaces.every(([key, list]) => isSound(key, list)) &&
    (backup.media ?? []).every(({ data }) => !data || typeof data === 'string' || Array.isArray(data)) &&
    Object.entries(stores ?? {}).every(([key, value]) =>
      SYNCED_KEYS.has(key) ? isSound(key, value) : fits(value, SHAPES[key]),
    );
  if (!isWhole) throw new Error('O backup tem registros incompletos. Nada foi alterado.');

  const templates = profile?.templates && { ...DEFAULT_TEMPLATES, ...profile.templates };
  return {
    ...complete({ ...backup, ...(templates && { profile: { ...profile, templates } }) }),
    ...(stores && { stores: complete(stores) }),
  };
}

/** Whether the value belongs to a list of records in the account's database. */
export const isList = (key: string, value: unknown): value is Doc[] =>
  SYNCED_KEYS.has(key) && Array.isArray(value);

function isSound(key: string, list: unknown): boolean {
  const needed = Object.entries({ id: /./, ...NEEDED[key] });
  const isRecord = (record: Record<string, unknown>) =>
    needed.every(
      ([name, form]) => (record[name] ?? null) !== null && (form?.test(String(record[name])) ?? true),
    );
  return Array.isArray(list) && fits(list, SHAPES[key] ?? [{}]) && list.every(isRecord);
}

const complete = <Lists extends object>(lists: Lists): Lists =>
  Object.fromEntries(
    Object.entries(lists).map(([key, value]) => [key, value && filled(value, SHAPES[key])]),
  ) as Lists;
