/*
 * Turns a REST query on one table into SQL and runs it. A Statement gathers the bound values while
 * the text is put together, and its params go to the database with the finished text. Insert,
 * update and delete share one path: each hands its change to a helper that wraps it in a CTE and
 * draws the answer from the changed rows.
 */
import type { Queryable } from '../types';

import type { Table } from './catalogue';
import { RestError } from './errors';
import type { Query } from './query';
import { asJson, mostRows, quoted, Statement, type Answer } from './sql';

export type Row = Record<string, unknown>;
export type Resolution = 'merge' | 'ignore' | undefined;

export async function read(tx: Queryable, table: Table, query: Query, count: boolean): Promise<Answer> {
  const sql = new Statement(table);
  // Built once and used for both selection and count, so the two see the same filter and its
  // values are bound a single time.
  const from = `public.${quoted(table.name)} ${sql.where(query.where)}`;
  const limit = Math.min(query.limit ?? mostRows, mostRows);
  // The count ignores the limit: with 250 matching rows and a limit of 10, total is 250.
  const total = count ? `, (select count(*)::int from ${from}) as total` : '';
  const [answer] = await tx.query<Answer>(asJson(sql.selection(from, query, limit), total), sql.params);
  return answer!;
}

export async function insert(
  tx: Queryable,
  table: Table,
  query: Query,
  rows: Row[],
  resolution: Resolution,
  returning: boolean,
): Promise<Answer> {
  if (rows.length === 0) return { body: returning ? '[]' : null, rows: 0, total: 0 };
  const sql = new Statement(table);
  // Without named columns, the union of the keys of all rows: [{a: 1}, {b: 2}] writes a and b.
  // What a row lacks leaves json_populate_recordset as null, not as the column's default, and a
  // merge writes that null too.
  const names = query.columns ?? [...new Set(rows.flatMap(Object.keys))];
  const columns = names.map((name) => sql.written(name)).join(', ');
  const key = (query.onConflict ?? table.primaryKey).map((name) => sql.written(name)).join(', ');
  const changes = names.map((name) => `${quoted(name)} = excluded.${quoted(name)}`).join(', ');
  const conflict = {
    merge: `on conflict (${key}) do update set ${changes}`,
    ignore: `on conflict (${key}) do nothing`,
  };
  return write(
    tx,
    sql,
    `insert into public.${quoted(table.name)} (${columns})
     select ${columns} from json_populate_recordset(null::public.${quoted(table.name)}, ${sql.bind(JSON.stringify(rows))}::json)
     ${resolution ? conflict[resolution] : ''}`,
    query,
    returning,
  );
}

export function update(
  tx: Queryable,
  table: Table,
  query: Query,
  change: Row,
  returning: boolean,
): Promise<Answer> {
  const sql = new Statement(table);
  // Inside the subselect these names mean fields of the JSON record, not of the row being changed.
  // Columns absent from the change keep their values.
  const columns = Object.keys(change)
    .map((name) => sql.written(name))
    .join(', ');
  return write(
    tx,
    sql,
    `update public.${quoted(table.name)} set (${columns}) = (select ${columns}
       from json_populate_record(null::public.${quoted(table.name)}, ${sql.bind(JSON.stringify(change))}::json))
     ${chosen(sql, query, 'UPDATE')}`,
    query,
    returning,
  );
}

export function remove(tx: Queryable, table: Table, query: Query, returning: boolean): Promise<Answer> {
  const sql = new Statement(table);
  return write(
    tx,
    sql,
    `delete from public.${quoted(table.name)} ${chosen(sql, query, 'DELETE')}`,
    query,
    returning,
  );
}

/** The hosted service refuses to change a whole table at once. */
function chosen(sql: Statement, query: Query, verb: string): string {
  // Thrown while the text is still being built, so nothing has reached the database.
  if (query.where.length === 0) throw new RestError(400, '21000', `${verb} requires a WHERE clause`);
  return sql.where(query.where);
}

/** Without `returning`, who may write but not read a row can still write it. */
async function write(
  tx: Queryable,
  sql: Statement,
  change: string,
  query: Query,
  returning: boolean,
): Promise<Answer> {
  const answer = returning
    ? asJson(sql.selection('changed', query))
    : 'select null as body, count(*)::int as rows from changed';
  // Change and answer are one statement. `returning 1` gives count(*) a row for each changed one
  // without reading a column.
  const text = `with changed as (${change} returning ${returning ? '*' : '1'}) ${answer}`;
  const [written] = await tx.query<Answer>(text, sql.params);
  return { ...written!, total: written!.rows };
}
