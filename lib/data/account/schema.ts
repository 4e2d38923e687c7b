import type { Sql } from '@/native/sqlQueue';

import type { AccountKeys } from './';

/** What a file with the tables below says of itself. One from before the first release says 0, as a new one does. */
const VERSION = 1;

/**
 * Makes the tables of a new file. What is left from before the first release goes, with the entries beside it: the next
 * sync reads everything anew. Most starts ask one question, and are done.
 */
export async function makeTables(sql: Sql, keys: AccountKeys): Promise<void> {
  const [file] = await sql.all<{ user_version: number }>('pragma user_version');
  if (file?.user_version === VERSION) return;
  const old = await sql.all<{ name: string }>(
    `select name from sqlite_schema where type = 'table' and name not like 'sqlite_%'`,
  );
  if (old.length > 0) await keys.write(Object.fromEntries(keys.keys().map((key) => [key, null])));
  const drop = old.map(({ name }) => `drop table ${name};`).join(' ');
  // Each table kept by itself costs a new phone a quarter of a second.
  await sql.exec(`begin; ${drop} ${TABLES} pragma user_version = ${VERSION}; commit`);
}

const TABLES = `
  create table clients (
    id text primary key, name text not null, phone text not null, service text, avg_value real default 0,
    frequency_days integer default 30, notes text, sample integer default 0, created_at integer, updated_at integer,
    extra text
  );
  create table appointments (
    id text primary key, client_id text not null, date text not null, time text not null, service text,
    value real default 0, status text, payment text, sample integer default 0, created_at integer, updated_at integer,
    extra text
  );
  create index idx_appt_date on appointments(date);
  create table meta (key text primary key, value text);
  -- The synced stores keep one row a document, so that saving one does not write the others again.
  create table documents (
    store text not null, id text not null, place integer not null, updated_at integer not null, data text not null,
    primary key (store, id)
  );
  create index idx_documents_place on documents(store, place);
  -- What the backend has not yet taken, of all kinds: one that lies nowhere was deleted.
  create table unsent (store text not null, id text not null, state text not null, primary key (store, id)) without rowid;
  -- What was deleted, and when. A record that merely isn't here may be one that this device has not seen.
  create table deletions (
    store text not null, id text not null, at integer not null, primary key (store, id)
  ) without rowid;
`;
