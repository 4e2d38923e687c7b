import type { Sql } from '@/native/sqlQueue';

/** Makes what is missing: tables, then the columns that came later. Most starts ask one question, and are done. */
export async function upgrade(sql: Sql): Promise<void> {
  const layout = `${TABLES}${LATER_COLUMNS.join()}`;
  const made = `select 1 from meta where key = 'layout' and value = ?`;
  // A new file has no such table.
  if ((await sql.all(made, [layout]).catch(() => [])).length > 0) return;
  // Each table kept by itself costs a new phone a quarter of a second.
  await sql.exec(`begin; ${TABLES} commit`);
  const columns = await sql.all<{ name: string }>(
    `select tables.name || '.' || columns.name as name from sqlite_schema tables, pragma_table_info(tables.name) columns`,
  );
  const there = new Set(columns.map(({ name }) => name));
  for (const [table, column] of LATER_COLUMNS)
    if (!there.has(`${table}.${column}`)) await sql.exec(`alter table ${table} add column ${column} text`);
  if (there.has('pending.seq')) await sql.exec(`begin; ${FROM_OUTBOX} commit`);
  await sql.run(`insert or replace into meta (key, value) values ('layout', ?)`, [layout]);
}

const RECORDS = `
  create table if not exists clients (
    id text primary key, name text not null, phone text not null, service text, avg_value real default 0,
    frequency_days integer default 30, notes text, sample integer default 0, created_at integer, updated_at integer
  );
  create table if not exists appointments (
    id text primary key, client_id text not null, date text not null, time text not null, service text,
    value real default 0, status text, payment text, sample integer default 0, created_at integer, updated_at integer
  );
  create index if not exists idx_appt_date on appointments(date);
  create table if not exists meta (key text primary key, value text);
  -- What was deleted, and when. A record that merely isn't here may be one that this device has not seen.
  create table if not exists deletions (
    store text not null, id text not null, at integer not null, primary key (store, id)
  ) without rowid;
`;

/** The synced stores keep one row a document, so that saving one does not write the others again. */
const DOCUMENTS = `
  create table if not exists documents (
    store text not null, id text not null, place integer not null, updated_at integer not null, data text not null,
    primary key (store, id)
  );
  create index if not exists idx_documents_place on documents(store, place);
  -- What the backend has not yet taken, of all kinds, with the time of the change: one that lies nowhere was deleted.
  create table if not exists unsent (
    store text not null, id text not null, at integer not null, primary key (store, id)
  ) without rowid;
`;

const TABLES = RECORDS + DOCUMENTS;

/** Earlier apps kept each change of a client or a visit until the backend had it. The last one of each record waits on. */
const FROM_OUTBOX = `
  insert into unsent (store, id, at, state)
    select tbl, key, at, json_object('at', at, 'base', -1) from pending
    where seq in (select max(seq) from pending group by tbl, key);
  drop table pending;
`;

const LATER_COLUMNS = [
  ['clients', 'extra'],
  ['appointments', 'extra'],
  ['unsent', 'state'],
] as const;
