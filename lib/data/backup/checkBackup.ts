import { SYNCED_KEYS } from '@/lib/data/documents/syncedStore';

import type { BackupFile } from './backupFile';
import { isDocList, type Doc } from './restoreDocs';

type Kind = 'text' | 'number' | 'day' | 'time' | 'content';
type Shape = Record<string, Kind>;

/** What no record of a list can be without. */
const NEEDED: Record<string, Shape> = {
  clients: { name: 'text', phone: 'text' },
  appointments: { clientId: 'text', date: 'day', time: 'time' },
  media: { ownerId: 'text', ownerType: 'text', kind: 'text' },
  expenses: { date: 'day', value: 'number' },
  packages: { clientId: 'text', name: 'text' },
};

/** What it may have: no screen could show anything else there. */
const STAMPS: Shape = { createdAt: 'number', updatedAt: 'number' };
const POSSIBLE: Record<string, Shape> = {
  clients: { ...STAMPS, service: 'text', notes: 'text', avgValue: 'number', frequencyDays: 'number' },
  appointments: { ...STAMPS, service: 'text', status: 'text', payment: 'text', value: 'number' },
  media: { ...STAMPS, data: 'content', mime: 'text' },
};

const IS: Record<Kind, (value: unknown) => boolean> = {
  text: (value) => typeof value === 'string',
  number: (value) => Number.isFinite(value),
  // An empty one came from the backend so, and what the app had it takes back.
  day: (value) => typeof value === 'string' && /^(\d{4}-\d\d-\d\d)?$/.test(value),
  time: (value) => typeof value === 'string' && /^(\d\d:\d\d)?$/.test(value),
  content: (value) => typeof value === 'string' || (Array.isArray(value) && value.every(Number.isInteger)),
};

/** Looks through all of a backup before anything is written. Fails with words for the person. */
export function checkBackup(backup: BackupFile): void {
  const { profile, stores = {} } = backup;
  const { services = [] } = (profile ?? {}) as { services?: unknown };
  const ownPlaces = Object.keys(NEEDED).map((key) => [key, (backup as unknown as Shape)[key] ?? []] as const);
  const lists = isObject(stores) ? Object.entries(stores).filter(([key]) => SYNCED_KEYS.has(key)) : [];
  const isWhole =
    isObject(profile ?? {}) &&
    Array.isArray(services) &&
    isObject(stores) &&
    [...ownPlaces, ...lists].every(([key, list]) => isSound(list, NEEDED[key], POSSIBLE[key]));
  if (!isWhole) throw new Error('O backup tem registros incompletos. Nada foi alterado.');
}

/** Whether the value belongs to a list of records in the account's database. */
export const isList = (key: string, value: unknown): value is Doc[] =>
  SYNCED_KEYS.has(key) && Array.isArray(value);

function isSound(list: unknown, needed: Shape = {}, possible: Shape = STAMPS): boolean {
  if (Array.isArray(list) && list.length === 0) return true;
  const [must, may] = [Object.entries(needed), Object.entries(possible)];
  return (
    isDocList(list) &&
    (list as (Doc & Record<string, unknown>)[]).every(
      (record) =>
        record.id !== '' &&
        must.every(([name, kind]) => IS[kind](record[name])) &&
        may.every(([name, kind]) => (record[name] ?? null) === null || IS[kind](record[name])),
    )
  );
}

const isObject = (value: unknown): boolean =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
