/*
 * Converts a profile between the document lists it is stored in and one object. Reading merges
 * three lists with what the device's keys hold; recordsOf goes the other way, for a restore to
 * write list by list.
 */
import type { AccountKeys } from '@/lib/data/account';
import { readDocuments } from '@/lib/data/documents/readDocuments';
import type { Stamped } from '@/lib/data/records';
import { BUSINESS, type Business } from '@/lib/perfil/business';
import { DEFAULT_PROFILE } from '@/lib/perfil/defaults';
import { readHere } from '@/lib/perfil/onlyHere';
import {
  changesOf,
  createWhole,
  partsOf,
  SERVICES,
  TEXTS,
  type OwnText,
  type ServiceRecord,
} from '@/lib/perfil/parts';
import type { Profile } from '@/lib/perfil/records';
import type { Statements } from '@/native/sqlQueue';

/** In which lists the profile lies: a backup has it as one. */
export const PROFILE_KEYS = [BUSINESS, SERVICES, TEXTS].map(({ key }) => key);

export async function readProfile(sql: Statements, keys: AccountKeys): Promise<Profile> {
  // An entry without a record becomes an empty array, which flatMap drops, so createWhole gets
  // records only.
  const read = async <T extends Stamped>({ key }: { key: string }) =>
    [...(await readDocuments<T>(sql, key)).values()].flatMap(({ record }) => record ?? []);
  const [business, services, texts] = await Promise.all([
    read<Business>(BUSINESS),
    read<ServiceRecord>(SERVICES),
    read<OwnText>(TEXTS),
  ]);
  return createWhole()(business, services, texts, readHere(keys));
}

/** What the lists hold of a profile. Settings that nobody has changed are left out. */
export function recordsOf(profile: Profile) {
  const usual = partsOf(DEFAULT_PROFILE);
  // A list with no changes still yields its pair, so restoreBackup passes it to restoreList in
  // 'replace' mode as well.
  return Object.entries(partsOf(profile)).map(
    ([key, records]) => [key, changesOf(usual[key], records).saved] as const,
  );
}
