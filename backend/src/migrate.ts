import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';

import type { Db, Queryable } from './types';

const root = path.resolve(__dirname, '../..');

/**
 * Brings a database to the newest schema: first the stand-ins for what the hosted service has by itself, at every
 * start, then each migration once. The record of migrations is the one that the `supabase` command keeps. A database
 * that other migrations made than those of today stays as it is, and `remedy` tells what to do about it.
 */
export async function migrate(
  db: Db,
  remedy = 'use another',
  folder = path.join(root, 'supabase/migrations'),
): Promise<void> {
  const migrations = await migrationsIn(folder);
  const applied = await appliedTo(db);
  const missing = migrations.filter(({ version }) => !applied.has(version));
  const known = migrations.filter(({ version, sql }) => applied.get(version) === sql);
  if (known.length < applied.size)
    throw new Error(`The database was made by an earlier state of its tables; ${remedy}.`);
  // On a new database it would run before what this one has, and come to another state.
  const last = known.at(-1)?.version ?? '';
  if (missing[0] && missing[0].version < last)
    throw new Error(
      `${missing[0].name} sorts before ${last}, which the database has: name it by today's time`,
    );

  for (const script of await scripts(path.join(root, 'backend/bootstrap'))) await apply(db, script);
  await db.exec(`create schema if not exists supabase_migrations;
    create table if not exists supabase_migrations.schema_migrations (
      version text primary key, statements text[], name text)`);
  for (const migration of missing) await apply(db, migration, (tx) => note(tx, migration));
}

/** The text of each migration that the database has, by its version. */
async function appliedTo(db: Db): Promise<Map<string, string>> {
  const [record] = await db.query(
    "select where to_regclass('supabase_migrations.schema_migrations') is not null",
  );
  if (!record) return new Map();
  const rows = await db.query<{ version: string; sql: string }>(
    'select version, statements[1] as sql from supabase_migrations.schema_migrations',
  );
  return new Map(rows.map(({ version, sql }) => [version, sql]));
}

async function note(tx: Queryable, { version, name, sql }: Migration): Promise<void> {
  await tx.query(
    'insert into supabase_migrations.schema_migrations (version, name, statements) values ($1, $2, array[$3])',
    [version, name.slice(version.length + 1, -'.sql'.length), sql],
  );
}

interface Script {
  name: string;
  sql: string;
}

interface Migration extends Script {
  version: string;
}

async function migrationsIn(folder: string): Promise<Migration[]> {
  return (await scripts(folder)).map((script) => {
    const [, version] = /^(\d{14})_.+\.sql$/.exec(script.name) ?? [];
    if (!version) throw new Error(`${script.name}: a migration is named <14 digits>_<name>.sql`);
    return { ...script, version };
  });
}

async function scripts(folder: string): Promise<Script[]> {
  const names = (await readdir(folder)).filter((name) => name.endsWith('.sql')).sort();
  return Promise.all(
    names.map(async (name) => ({ name, sql: await readFile(path.join(folder, name), 'utf8') })),
  );
}

/** All of the script or nothing; a failure names the file. */
async function apply(db: Db, script: Script, record?: (tx: Queryable) => Promise<unknown>): Promise<void> {
  try {
    await db.transaction(async (tx) => {
      await tx.exec(script.sql);
      await record?.(tx);
    });
  } catch (error) {
    throw new Error(`${script.name}: ${error instanceof Error ? error.message : String(error)}`, {
      cause: error,
    });
  }
}
