import { openSqlFile } from './sqlFile';
import type { Sql } from './sqlQueue';

export { deleteSqlFile as deleteSql } from './sqlFile';
export type { Sql } from './sqlQueue';

/** Opens a database of the app, made when it is missing. */
export const openSql = (file: string): Promise<Sql> => openSqlFile(file, 'pragma journal_mode = wal');
