import { openSql, type Sql } from '@/native/sql';

import { putRestored } from './restoredEntries';
import { makeTables } from './schema';

import type { AccountKeys } from './';

/** Opens the database of one account, made when it is missing. */
export async function openAccountData(userId: string, file: string, keys: AccountKeys): Promise<Sql> {
  const sql = await openSql(file);
  try {
    await makeTables(sql, keys);
    await claim(sql, userId);
    await putRestored(sql, keys);
    return sql;
  } catch (error) {
    await sql.close();
    throw error;
  }
}

/** A file stays with its first account: whoever asks for another's gets an error, never their records. */
async function claim(sql: Sql, userId: string): Promise<void> {
  const [owner] = await sql.all<{ value: string }>(`select value from meta where key = 'owner'`);
  if (!owner) await sql.run(`insert into meta (key, value) values ('owner', ?)`, [userId]);
  else if (owner.value !== userId) throw new Error('This database belongs to another account');
}
