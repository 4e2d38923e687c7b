import { openDatabaseAsync } from 'expo-sqlite';

import { oneAtATime, type Sql } from './sqlQueue';

export type { Sql, SqlValue } from './sqlQueue';

/** Opens a database file of the app, made when it is missing. */
export async function openSql(file: string): Promise<Sql> {
  const db = await openDatabaseAsync(file);
  await db.execAsync('pragma journal_mode = wal');
  return oneAtATime({
    exec: (script) => db.execAsync(script),
    run: async (sql, params) => void (await db.runAsync(sql, params)),
    all: (sql, params) => db.getAllAsync(sql, params),
    close: () => db.closeAsync(),
  });
}
