import type { Sql, Statements } from '@/native/sqlQueue';

import type { AccountKeys } from './';

const RESTORED = 'restored_entries';

/**
 * Keeps the settings of a backup with its records, in one transaction: they belong into another database, and get there
 * when the account is opened next. Whenever the app is closed, all of a backup is restored or nothing.
 */
export async function keepRestored(tx: Statements, entries: Record<string, string>): Promise<void> {
  await tx.run('insert or replace into meta (key, value) values (?, ?)', [RESTORED, JSON.stringify(entries)]);
}

export async function putRestored(sql: Sql, keys: AccountKeys): Promise<void> {
  const [row] = await sql.all<{ value: string }>('select value from meta where key = ?', [RESTORED]);
  if (!row) return;
  await keys.write(JSON.parse(row.value) as Record<string, string>);
  await sql.run('delete from meta where key = ?', [RESTORED]);
}
