import { deleteDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';

import { oneAtATime, type Sql } from './sqlQueue';

/** For each file that is open: what ends when it is closed. */
const open = new Map<string, Promise<void>>();

/** Opens a database file, made when it is missing. */
export async function openSqlFile(file: string): Promise<Sql> {
  const db = await openDatabaseAsync(file);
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
