import { cp, mkdtemp, readdir, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { openEmbedded } from '../src/db';
import { migrate } from '../src/migrate';
import type { Db } from '../src/types';

import { outlineOf } from './outline';

jest.setTimeout(60_000);

const before = path.join(__dirname, '../before');
let folder: string;
let db: Db;
beforeEach(async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'velmora-migrations-'));
  db = await openEmbedded();
});
afterEach(async () => {
  await db.close();
  await rm(folder, { recursive: true });
});

const ANA = '00000000-0000-4000-8000-00000000a4a0';

describe('a database from before the migrations were put in order comes to the state of a new one', () => {
  let fresh: string[];
  beforeAll(async () => {
    const other = await openEmbedded();
    await migrate(other);
    fresh = await outlineOf(other);
    await other.close();
  });

  test.each<[string, (names: string[]) => string[]]>([
    ['with all of the old ones', (names) => names],
    ['with the first third', (names) => names.slice(0, 25)],
    [
      'with some of a later day, and one of the day before missing',
      (names) => names.slice(0, 45).filter((name) => !name.includes('_operators')),
    ],
  ])('%s', async (_, chosen) => {
    const names = (await readdir(before)).filter((name) => name.endsWith('.sql')).sort();
    for (const name of chosen(names)) await cp(path.join(before, name), path.join(folder, name));
    await migrate(db, folder);
    await db.exec(`insert into auth.users (id, email) values ('${ANA}', 'ana@example.com');
      insert into clients (id, user_id, name, updated_at) values ('${ANA}', '${ANA}', 'Bia', 1)`);

    await migrate(db);
    expect(await db.query('select name from clients')).toEqual([{ name: 'Bia' }]);
    expect((await outlineOf(db)).filter((line) => !line.includes(ANA))).toEqual(fresh);
    await migrate(db);
  });
});

test('a migration that sorts before what a database has is refused', async () => {
  const make = (name: string) => writeFile(path.join(folder, name), 'select 1');
  await make('20270201120000_second.sql');
  await migrate(db, folder);
  await make('20270201110000_first.sql');
  await expect(migrate(db, folder)).rejects.toThrow('20270201110000_first.sql sorts before 20270201120000');
});
