import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';

import type { Db, Queryable } from './types';

const root = path.resolve(__dirname, '../..');

/** The last of the migrations that say anew, each thing once, what those in backend/before made step by step. */
const PUT_IN_ORDER = '20270102071800';

/**
 * Brings a database to the newest schema: first the stand-ins for what the hosted service has by itself, at every
 * start, then each migration once. The record of migrations is the one that the `supabase` command keeps.
 */
export async function migrate(db: Db, folder = path.join(root, 'supabase/migrations')): Promise<void> {
  for (const script of await scripts(path.join(root, 'backend/bootstrap'))) await apply(db, script);

  await db.exec(`create schema if not exists supabase_migrations;
    create table if not exists supabase_migrations.schema_migrations (
      version text primary key, statements text[], name text)`);
  const migrations = await migrationsIn(folder);
  await catchUp(db, migrations);
  const applied = await appliedTo(db);
  const last = [...applied].sort().at(-1) ?? '';
  for (const migration of migrations) {
    if (applied.has(migration.version)) continue;
    // On a new database it would run before what this one has, and come to another state.
    if (migration.version < last)
      throw new Error(
        `${migration.name} sorts before ${last}, which the database has: name it by today's time`,
      );
    await apply(db, migration, (tx) => note(tx, migration));
  }
}

/**
 * A database from before the migrations were put in order gets those of the old ones that it lacks. Then it is where the
 * new ones up to PUT_IN_ORDER lead.
 */
async function catchUp(db: Db, migrations: Migration[]): Promise<void> {
  const applied = await appliedTo(db);
  const before = await migrationsIn(path.join(root, 'backend/before'));
  if (!before.some(({ version }) => applied.has(version))) return;
  for (const migration of before)
    if (!applied.has(migration.version)) await apply(db, migration, (tx) => note(tx, migration));
  await db.transaction(async (tx) => {
    await tx.exec('delete from supabase_migrations.schema_migrations');
    for (const migration of migrations) if (migration.version <= PUT_IN_ORDER) await note(tx, migration);
  });
}

async function appliedTo(db: Db): Promise<Set<string>> {
  const rows = await db.query<{ version: string }>(
    'select version from supabase_migrations.schema_migrations',
  );
  return new Set(rows.map(({ version }) => version));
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
