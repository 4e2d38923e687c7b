import type { Statements } from '@/native/sqlQueue';

import { fieldsSql, recordSql } from './recordSql';
import { sharedFields, type Before } from './rows';

import type { Table } from './';

/** One change of a client or an appointment that waits for the backend. */
export interface PendingOp {
  /** Rises in the order of the changes. */
  seq: number;
  table: Table;
  /** "restore" is a record that the backend had and lost. */
  op: 'put' | 'restore' | 'delete';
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
  { at = null, broughtBack = false }: { at?: number | null; broughtBack?: boolean },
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

/** Notes deleted records, each with the time of its deletion. */
export async function noteDelete(
  tx: Statements,
  table: Table,
  deleted: [id: string, at: number][],
): Promise<void> {
  await tx.run(
    `insert into pending (tbl, op, key, at) select ?, 'delete', value ->> 0, value ->> 1 from json_each(?)`,
    [table, JSON.stringify(deleted)],
  );
}

/** Remembers when records were deleted, here or elsewhere. */
export async function rememberDeleted(
  tx: Statements,
  table: Table,
  deleted: [id: string, at: number][],
): Promise<void> {
  await tx.run(
    `insert or replace into deletions (store, id, at) select ?, value ->> 0, value ->> 1 from json_each(?)`,
    [table, JSON.stringify(deleted)],
  );
}

/** The clients that were deleted before this time, here or elsewhere, and never came back. */
export async function clientsGone(sql: Statements, before: number): Promise<Set<string>> {
  const rows = await sql.all<{ id: string }>(
    `select id from deletions where store = 'clients' and at < ? and id not in (select id from clients)`,
    [before],
  );
  return new Set(rows.map(({ id }) => id));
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

/** When each record was last changed or deleted, as far as this device knows. */
export async function lastChanges(tx: Statements, table: Table, ids: string[]): Promise<Map<string, number>> {
  const json = JSON.stringify(ids);
  const rows = await tx.all<{ id: string; at: number }>(
    `with given as materialized (select value as id from json_each(?1))
     select id, max(at) as at from (
       select id, coalesce(updated_at, 0) as at from ${table} where id in given
       union all select key, at from pending where tbl = ?2 and key in given
       union all select id, at from deletions where store = ?2 and id in given
     ) group by id`,
    [json, table],
  );
  return new Map(rows.map(({ id, at }) => [id, at]));
}

/** Records and deletions that the backend has taken, or should have. */
const SENT = (table: Table) => `
  select id, coalesce(updated_at, 0) as at, ${recordSql(table)} as data from ${table}
  union all select id, at, null from deletions where store = '${table}' and id not in (select id from ${table})`;

/** Notes once more what the backend has no more, or only as it was before. Gives how many there are. */
export async function noteLost(tx: Statements, table: Table, theirs: Map<string, number>): Promise<number> {
  const mine = await tx.all<{ id: string; at: number }>(
    `select id, at from (${SENT(table)})
    where id not in (select key from pending where tbl = ?)`,
    [table],
  );
  const lost = mine.filter(({ id, at }) => at > (theirs.get(id) ?? -1)).map(({ id }) => id);
  if (lost.length > 0)
    await tx.run(
      `insert into pending (tbl, op, key, data, at)
       select ?, iif(data is null, 'delete', 'restore'), id, data, at from (${SENT(table)})
        where id in (select value from json_each(?))`,
      [table, JSON.stringify(lost)],
    );
  return lost.length;
}

/** Drops the waiting changes of records that a later edit replaced. */
export async function dropPending(tx: Statements, table: Table, ids: string[]): Promise<void> {
  await tx.run('delete from pending where tbl = ? and key in (select value from json_each(?))', [
    table,
    JSON.stringify(ids),
  ]);
}
