/*
 * Builds an account for tests from the SQL database of a memory file and a key store over a plain
 * Map. The key store sends its writes through the step of the same file, so a kill set on the file
 * stops them as it stops SQL.
 */
import type { Account, AccountKeys } from '@/lib/data/account';
import { putRestored } from '@/lib/data/account/restoredEntries';
import { makeTables } from '@/lib/data/account/schema';

import { createClock } from '../clock';

import type { MemoryFile, Step } from './sql';

/** What the account gate does, for a test. */
export async function openAccount(
  userId: string,
  file: MemoryFile,
  entries = new Map<string, string>(),
  now = Date.now,
): Promise<Account> {
  const sql = file.open();
  // Read after `file.open()`, which puts in the step that counts down for the new process.
  const keys = memoryKeys(entries, file.step);
  await makeTables(sql, keys);
  await putRestored(sql, keys);
  return { userId, sql, keys, clock: createClock(keys, now) };
}

export function memoryKeys(
  entries = new Map<string, string>(),
  step: Step = async (work) => work(),
): AccountKeys {
  const keys: AccountKeys = {
    get: (key) => entries.get(key) ?? null,
    keys: () => [...entries.keys()],
    set: (key, value) => keys.write({ [key]: value }),
    remove: (key) => keys.write({ [key]: null }),
    // One call is one step however many keys it holds, so a kill keeps all its changes or none.
    write: (changes) =>
      step(() => {
        for (const [key, value] of Object.entries(changes)) {
          if (value === null) entries.delete(key);
          else entries.set(key, value);
        }
      }),
  };
  return keys;
}
