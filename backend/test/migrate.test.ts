/*
 * Checks when migrate refuses a folder of migrations and when it runs them. Every test begins with
 * a new embedded database that has already run one file, then changes the folder and starts again.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { openEmbedded } from '../src/db';
import { migrate } from '../src/migrate';
import type { Db } from '../src/types';

jest.setTimeout(60_000);

const FIRST = '20270201110000_first.sql';
const SECOND = '20270201120000_second.sql';
let folder: string;
let db: Db;
const make = (name: string, sql: string) => writeFile(path.join(folder, name), sql);
/**
 * The words 'do this' come back in the message as the advice to the reader.
 */
const start = () => migrate(db, 'do this', folder);
beforeEach(async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'velmora-migrations-'));
  db = await openEmbedded();
  await make(SECOND, 'create table notes ()');
  await start();
});
afterEach(async () => {
  await db.close();
  await rm(folder, { recursive: true });
});

test.each([
  ['was changed', () => make(SECOND, 'create table notes (id int)')],
  ['is gone', () => rm(path.join(folder, SECOND))],
])('a database stays as it is when a file that made it %s', async (_, change) => {
  await change();
  await make('20270201130000_third.sql', 'drop table notes');
  await expect(start()).rejects.toThrow(
    /^The database was made by an earlier state of its tables; do this\.$/,
  );
  // The table has no columns and no rows, so an empty answer means it still exists: the third
  // file, which drops it, did not run.
  expect(await db.query('select from notes')).toEqual([]);
});

test('a migration that sorts before what a database has is refused, a later one runs once', async () => {
  await make('20270201130000_third.sql', 'alter table notes add column text text');
  await start();
  // Running the third file again would fail, as the column is already there.
  await start();
  expect(await db.query('select text from notes')).toEqual([]);
  await make(FIRST, 'select 1');
  await expect(start()).rejects.toThrow(`${FIRST} sorts before 20270201130000`);
});
