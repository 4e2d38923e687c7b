import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';

import { oneAtATime, type Sql } from './sqlQueue';

/**
 * What one change touches stays in memory until it is written. With SQLite's own 2 MB, thousands of records in one
 * transaction went to the file and back page by page, which took ten times as long.
 */
const IN_MEMORY = 'pragma cache_size = -32000; pragma temp_store = memory';

/** For each file that is open: what ends when it is closed. */
const open = new Map<string, Promise<void>>();

/** Opens a database file, made when it is missing. `settings` are pragmas. */
export async function openSqlFile(file: string, settings: string): Promise<Sql> {
  const db = await openDatabaseAsync(file);
  await db.execAsync(`${settings}; ${IN_MEMORY}`);
  let closed = () => {};
  open.set(file, new Promise((done) => (closed = done)));
  return oneAtATime({
    exec: (script) => db.execAsync(script),
    run: async (sql, params) => void (await db.runAsync(sql, params)),
    all: (sql, params) => db.getAllAsync(sql, params),
    close: () => db.closeAsync().finally(closed),
  });
}

/** Removes a database from the device, as soon as nobody has it open. */
export async function deleteSqlFile(file: string): Promise<void> {
  await open.get(file);
  await deleteDatabaseAsync(file).catch((error: Error) => {
    if (!/not found/i.test(error.message)) throw error;
  });
}
