import type { Statements } from '@/native/sqlQueue';

import { fieldsSql } from './recordSql';
import { sharedFields, type Before } from './rows';

import type { Table } from './';

/** One change of a client or an appointment that waits for the backend. */
export interface PendingOp {
  /** Rises in the order of the changes. */
  seq: number;
  table: Table;
  op: 'put' | 'delete';
  /** Id of the record. */
  key: string;
  /** The whole record as it was saved; null for a deletion. */
  data: string | null;
  /** Time of the change, by which the backend compares it with others. */
  at: number;
  /** What others may have written meanwhile, as the record had it before; null for a new record. */
  before: Before | null;
}

/** Notes saved records; to be called before they are written. Without `at` each has its own time. */
export async function notePut(
  tx: Statements,
  table: Table,
  records: string,
  { at, broughtBack }: { at: number | null; broughtBack: boolean },
): Promise<void> {
  const answers = (of: 'row' | 'value') => fieldsSql(table, sharedFields(table), of);
  const before = broughtBack
    ? answers('value')
    : `(select ${answers('row')} from ${table} where id = given.value ->> '$.id')`;
  await tx.run(
    `insert into pending (tbl, op, key, data, at, before)
     select ?, 'put', value ->> '$.id', value, coalesce(?, value ->> '$.updatedAt'), ${before} from json_each(?) as given`,
    [table, at, records],
  );
}

export async function noteDelete(tx: Statements, table: Table, ids: string[], at: number): Promise<void> {
  await tx.run(`insert into pending (tbl, op, key, at) select ?, 'delete', value, ? from json_each(?)`, [
    table,
    at,
    JSON.stringify(ids),
  ]);
}

/** Everything that waits, oldest first. */
export async function pending(sql: Statements): Promise<PendingOp[]> {
  type Row = Omit<PendingOp, 'before'> & { before: string | null };
  const rows = await sql.all<Row>(
    'select seq, tbl as "table", op, key, data, at, before from pending order by seq',
  );
  return rows.map((row) => ({
    ...row,
    before: row.before === null ? null : (JSON.parse(row.before) as Before),
  }));
}

export async function countPending(sql: Statements): Promise<number> {
  const [row] = await sql.all<{ waiting: number }>('select count(*) as waiting from pending');
  return row?.waiting ?? 0;
}

/** Takes out what the backend has. */
export async function ack(sql: Statements, seqs: number[]): Promise<void> {
  if (seqs.length === 0) return;
  await sql.run('delete from pending where seq in (select value from json_each(?))', [JSON.stringify(seqs)]);
}

/** When each record was last changed here, or deleted while the deletion waits. */
export async function lastChanges(tx: Statements, table: Table, ids: string[]): Promise<Map<string, number>> {
  const json = JSON.stringify(ids);
  const rows = await tx.all<{ id: string; at: number }>(
    `select id, max(at) as at from (
       select id, coalesce(updated_at, 0) as at from ${table} where id in (select value from json_each(?))
       union all select key, at from pending where tbl = ? and key in (select value from json_each(?))
     ) group by id`,
    [json, table, json],
  );
  return new Map(rows.map(({ id, at }) => [id, at]));
}

/** Drops the waiting changes of records that a later edit replaced. */
export async function dropPending(tx: Statements, table: Table, ids: string[]): Promise<void> {
  await tx.run('delete from pending where tbl = ? and key in (select value from json_each(?))', [
    table,
    JSON.stringify(ids),
  ]);
}
