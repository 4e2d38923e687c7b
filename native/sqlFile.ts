import { openDatabaseAsync } from 'expo-sqlite';

import { oneAtATime, type Sql } from './sqlQueue';

/** Opens a database file, made when it is missing. */
export async function openSqlFile(file: string): Promise<Sql> {
  const db = await openDatabaseAsync(file);
  return oneAtATime({
    exec: (script) => db.execAsync(script),
    run: async (sql, params) => void (await db.runAsync(sql, params)),
    all: (sql, params) => db.getAllAsync(sql, params),
    close: () => db.closeAsync(),
  });
}
