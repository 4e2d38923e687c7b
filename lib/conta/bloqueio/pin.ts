import { randomHex } from '@/lib/data/randomText';

import { sha256 } from './sha256';

/** Makes a thousand times slower what little a hash of so few digits can guard. */
export const PIN_ROUNDS = 3000;

export interface PinLock {
  mode: 'pin';
  pinHash: string;
  salt: string;
  /** How many digits it has; absent in a record that was damaged. */
  len?: number;
}

export const randomSalt = randomHex;

/** Four to six digits. */
export const validPin = (text: string): boolean => /^[0-9]{4,6}$/.test(text);

export function makePin(pin: string, salt = randomSalt()): PinLock {
  if (!validPin(pin)) throw new Error('PIN deve ter de 4 a 6 números');
  return { mode: 'pin', pinHash: hashPin(pin, salt), salt, len: pin.length };
}

export function checkPin(entry: { mode: string } | PinLock | undefined, pin: string): boolean {
  if (!entry || !('pinHash' in entry) || !entry.pinHash || !entry.salt || !validPin(pin)) return false;
  return isSame(hashPin(pin, entry.salt), entry.pinHash);
}

export function hashPin(pin: string, salt: string, rounds = PIN_ROUNDS): string {
  let hash = sha256(`${salt}:${pin}`);
  for (let round = 1; round < rounds; round++) hash = sha256(hash + salt);
  return hash;
}

/** Takes as long for a near miss as for any other. */
function isSame(a: string, b: string): boolean {
  let difference = a.length ^ b.length;
  for (let place = 0; place < Math.max(a.length, b.length); place++) {
    difference |= (a.charCodeAt(place) || 0) ^ (b.charCodeAt(place) || 0);
  }
  return difference === 0;
}
