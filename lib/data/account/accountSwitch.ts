import { keyValue } from '@/native/keyValue';

import type { AccountKeys } from './';

/** Prefix of the entries of accounts that are not in place. */
export const STASH = 'acct:';

const DEVICE_KEYS = new Set([
  'data_owner',
  'db_legacy_owner',
  'last_email',
  'domain_ok',
  'login_seen',
  'auth_google_enabled',
  'app_lock',
  'demoUser',
  'prefs',
  'app_events_q',
  'signup_name',
  'notices_asked',
]);
/**
 * Plain copies of the login, entries moved aside, locks, which name their account, places in the queues of others, and
 * what the toolkit keeps.
 */
const DEVICE_PREFIXES = ['sb-', STASH, 'area_lock', 'fila_ticket_', 'expo', 'EXPO'];

/** Entries of the phone, not of an account: they stay in place whoever signs in. */
export const isDeviceKey = (key: string): boolean =>
  DEVICE_KEYS.has(key) || DEVICE_PREFIXES.some((prefix) => key.startsWith(prefix));

export const stashKey = (userId: string, key: string): string => `${STASH}${userId}:${key}`;

/** Moves the entries of one account aside, and brings those of the next into their places. */
function entriesFor(next: string, previous: string): Record<string, string | null> {
  const changes: Record<string, string | null> = {};
  const mine = stashKey(next, '');
  const keys = keyValue.keys();
  for (const key of keys.filter((one) => !isDeviceKey(one))) {
    changes[key] = null;
    changes[stashKey(previous, key)] = keyValue.get(key);
  }
  for (const key of keys.filter((one) => one.startsWith(mine))) {
    const place = key.slice(mine.length);
    if (isDeviceKey(place)) continue;
    changes[place] = keyValue.get(key);
    changes[key] = null;
  }
  return changes;
}

/**
 * The file of an account's database. The first account of a phone keeps the plain names. With "-journal" behind it, none
 * may be longer than 64 letters: a browser opens no such file.
 */
export function dbFile(name: string, userId: string, legacyOwner: string): string {
  return userId === legacyOwner ? name : name.replace(/\.db$/, `-${userId.replace(/[^A-Za-z0-9-]/g, '')}.db`);
}

let inPlace = { userId: '', legacyOwner: '' };

/** The file to open for the account in place. */
export const dbNameFor = (name: string): string =>
  inPlace.userId === '' ? name : dbFile(name, inPlace.userId, inPlace.legacyOwner);

/**
 * Brings an account's entries in place and moves those of the account before it aside. All of it is one write: a
 * phone that dies in the middle finds everything as it was, and the next start switches again.
 */
export async function switchAccount(userId: string): Promise<boolean> {
  await keyValue.ready;
  // An older phone noted only whose its last profile was.
  const previous = keyValue.get('data_owner') || keyValue.get('profile_owner') || null;
  const legacyOwner = keyValue.get('db_legacy_owner') ?? previous ?? userId;
  const moves = previous !== null && previous !== userId;
  const changes = moves ? entriesFor(userId, previous) : {};
  // From here on the account that leaves can write nothing more.
  inPlace = { userId, legacyOwner };
  await keyValue.write({ ...changes, data_owner: userId, db_legacy_owner: legacyOwner });
  return moves;
}

/**
 * Removes what a deleted account, and the device for it, has noted here; what other accounts have aside stays. So does
 * the owner of the plain file names: without it, the next account would take them, and open somebody's clients.
 */
export async function forgetEntries(userId: string): Promise<string[]> {
  // It may not have been opened since the app started.
  const legacyOwner = keyValue.get('db_legacy_owner') ?? userId;
  const files = ['velmora.db', 'velmora-media.db', 'velmora-cloud.db'].map((name) =>
    dbFile(name, userId, legacyOwner),
  );
  inPlace = { userId: '', legacyOwner: '' };
  const goes = (key: string) =>
    key !== 'db_legacy_owner' &&
    (!isDeviceKey(key) ||
      DEVICE_KEYS.has(key) ||
      (key.startsWith('area_lock') && key.endsWith(`:${userId}`)));
  await keyValue.write(
    Object.fromEntries(
      keyValue
        .keys()
        .filter(goes)
        .map((key) => [key, null]),
    ),
  );
  return files;
}

/** The entries of the account in place. After the next switch, writes through this handle are dropped. */
export function accountKeys(): AccountKeys {
  const mine = inPlace;
  const write = async (changes: Record<string, string | null>) => {
    if (inPlace === mine) await keyValue.write(changes);
  };
  return {
    get: (key) => (inPlace === mine ? keyValue.get(key) : null),
    keys: () => (inPlace === mine ? keyValue.keys().filter((key) => !isDeviceKey(key)) : []),
    set: (key, value) => write({ [key]: value }),
    remove: (key) => write({ [key]: null }),
    write,
  };
}
