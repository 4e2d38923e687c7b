import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';

import type { Db, Queryable } from './types';

const root = path.resolve(__dirname, '../..');

/**
 * Brings a database to the newest schema: first the stand-ins for what the hosted service has by itself, at every
 * start, then each migration once. The record of migrations is the one that the `supabase` command keeps.
 */
export async function migrate(db: Db, folder = path.join(root, 'supabase/migrations')): Promise<void> {
  for (const script of await scripts(path.join(root, 'backend/bootstrap'))) await apply(db, script);

  await db.exec(`create schema if not exists supabase_migrations;
    create table if not exists supabase_migrations.schema_migrations (
      version text primary key, statements text[], name text)`);
  const rows = await db.query<{ version: string }>(
    'select version from supabase_migrations.schema_migrations',
  );
  const applied = new Set(rows.map((row) => row.version));

  for (const script of await scripts(folder)) {
    const [, version, name] = /^(\d{14})_(.+)\.sql$/.exec(script.name) ?? [];
    if (!version) throw new Error(`${script.name}: a migration is named <14 digits>_<name>.sql`);
    if (applied.has(version)) continue;
    await apply(db, script, (tx) =>
      tx.query(
        'insert into supabase_migrations.schema_migrations (version, name, statements) values ($1, $2, array[$3])',
        [version, name, script.sql],
      ),
    );
  }
}

interface Script {
  name: string;
  sql: string;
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
