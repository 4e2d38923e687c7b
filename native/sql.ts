import { openSqlFile } from './sqlFile';
import type { Sql } from './sqlQueue';

export { deleteSqlFile as deleteSql } from './sqlFile';
export type { Sql, SqlValue } from './sqlQueue';

/** Opens a database of the app, made when it is missing. */
export async function openSql(file: string): Promise<Sql> {
  const sql = await openSqlFile(file);
  await sql.exec('pragma journal_mode = wal');
  return sql;
}
