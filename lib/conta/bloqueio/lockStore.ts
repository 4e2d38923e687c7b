import type { WorkArea } from '@/lib/theme/areas';
import { keyValue } from '@/native/keyValue';

import { clearFails, LOCK_AREAS, parseLock, setArea, type AreaLockState } from './areaLock';

/*
 * The locks of an account stay in place when another one signs in, under keys that name it. As entries of the device
 * they are in no backup: a PIN has so few digits that its hash gives it away to whoever has time.
 */
const lockKey = (userId: string) => `area_lock:${userId}`;
/** The areas whose lock goes at the next sign-in, with commas between them. */
const resetKey = (userId: string) => `area_lock_reset:${userId}`;

/** The stored locks, without those that were forgotten before this sign-in. */
export function loadLock(userId: string): AreaLockState {
  const state = parseLock(read(lockKey(userId)));
  const forgotten = forgottenAreas(userId);
  return forgotten.length === 0
    ? state
    : clearFails(forgotten.reduce((rest, area) => setArea(rest, area), state));
}

/** Makes good for ever what `loadLock` has left out. Failed, it is done again at the next start. */
export async function settleReset(userId: string): Promise<void> {
  if (forgottenAreas(userId).length === 0) return;
  const lock = JSON.stringify(loadLock(userId));
  await keyValue.write({ [lockKey(userId)]: lock, [resetKey(userId)]: null }).catch(() => undefined);
}

/** What could not be kept counts until the app is closed. */
export const saveLock = (userId: string, state: AreaLockState): Promise<void> =>
  keyValue.set(lockKey(userId), JSON.stringify(state)).catch(() => undefined);

/** Only for someone who is signed out: the next load opens the area. */
export const resetAtSignIn = (userId: string, area: WorkArea): Promise<void> =>
  keyValue.set(resetKey(userId), [...new Set([...forgottenAreas(userId), area])].join(','));

function forgottenAreas(userId: string): WorkArea[] {
  const names = read(resetKey(userId))?.split(',') ?? [];
  return LOCK_AREAS.filter((area) => names.includes(area));
}

function read(key: string): string | null {
  try {
    return keyValue.get(key);
  } catch {
    return null;
  }
}
