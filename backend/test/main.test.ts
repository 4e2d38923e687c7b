/*
 * Starts the real server as a process of its own and watches it from outside: what it prints, how
 * it exits and what is still in its data folder afterwards. The first test kills it in the middle
 * of writing, starts it again on the same folder and then tries starts that have to be refused.
 * The second goes through the start script and expects a clear complaint before anything is built.
 * All processes and data live until the end of the file, where they are removed together.
 */
import { spawn, spawnSync, type ChildProcess } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { createClient } from '@supabase/supabase-js';
import ws from 'ws';

import { signToken } from '../src/token';
import type { Keys } from '../src/types';

const folder = mkdtempSync(path.join(tmpdir(), 'velmora-test-'));
const started: ChildProcess[] = [];

jest.setTimeout(180_000);
afterAll(() => {
  started.forEach((server) => server.kill('SIGKILL'));
  rmSync(folder, { recursive: true });
});

/** Starts the server as its user does; gives its first words, which are its address or what is wrong. */
async function start(data: string, port = 0) {
  const server = spawn(process.execPath, ['--import', 'tsx', path.join(__dirname, '../src/main.ts')], {
    env: { ...process.env, PORT: String(port), VELMORA_DATA: data, DATABASE_URL: '' },
  });
  started.push(server);
  // Listens from the beginning, because a server that exits before somebody waits for it would not
  // tell again.
  const ended = new Promise<number | null>((resolve) => server.once('exit', resolve));
  const words = await new Promise<string>((resolve) => {
    server.stdout.once('data', (text) => resolve(String(text).trim()));
    server.stderr.once('data', (text) => resolve(String(text).trim()));
  });
  // Drops everything up to the last blank, which leaves the address when the words end in one.
  return { server, ended, words, url: words.replace(/^.* /, '') };
}

test('a killed server has lost nothing that it confirmed', async () => {
  // The very first start was cut off while it made the database.
  mkdirSync(path.join(folder, 'database'));
  writeFileSync(path.join(folder, 'database/PG_VERSION'), '17');

  const { server, ended, url } = await start(folder);
  const file = path.join(folder, 'keys.json');
  // The file holds the secret that signs tokens, so nobody but its owner may read or write it.
  expect(statSync(file).mode & 0o777).toBe(0o600);
  const keys = JSON.parse(readFileSync(file, 'utf8')) as Keys;
  const clientOf = (address: string, accessToken?: () => Promise<string>) =>
    createClient(address, keys.publishable, { accessToken, realtime: { transport: ws as never } });

  const { data } = await clientOf(url).auth.signUp({ email: 'ana@example.com', password: 'segredo-longo' });
  // Signed here with the server's own secret, so the same token has to work after the restart too,
  // which it does only if the keys were kept.
  const token = signToken({ sub: data.user!.id, role: 'authenticated' }, keys.secret);

  const confirmed: string[] = [];
  const before = clientOf(url, async () => token);
  for (let number = 1; ; number += 1) {
    if (number === 50) setTimeout(() => server.kill('SIGKILL'), 5); // in the middle of a later write
    // Padded with zeros, so that sorting as text is sorting by number: '000009' comes before
    // '000010'.
    const id = String(number).padStart(6, '0');
    const { error } = await before.from('clients').insert({ id, name: 'x'.repeat(2000), updated_at: 1 });
    if (error) break;
    confirmed.push(id);
  }
  await ended;
  // The kill is set up when number 50 is about to be sent, so 49 inserts must have been confirmed
  // by then. Fewer would mean that the loop ended on some other error.
  expect(confirmed.length).toBeGreaterThan(48);

  const again = await start(folder);
  // The write that was cut off may have been stored without its answer arriving. It has the
  // highest id, so the limit leaves it out of the comparison.
  const after = clientOf(again.url, async () => token)
    .from('clients')
    .select('id')
    .order('id')
    .limit(confirmed.length);
  expect((await after).data?.map((row) => row.id)).toEqual(confirmed);

  const port = Number(new URL(again.url).port);
  expect((await start(folder)).words).toMatch(/^The data folder .* is in use by process \d+; stop it.*\.$/);
  // A folder of its own gets past the check for a folder in use, so the taken port is what stops
  // this one.
  expect((await start(`${folder}/other`, port)).words).toMatch(/^Port \d+ is taken; .*\.$/);

  again.server.kill('SIGTERM');
  expect(await again.ended).toBe(0);
  // Written after the server has ended, so that the version is the only thing in the way of the
  // next start.
  writeFileSync(path.join(folder, 'database.version'), '0.2');
  expect((await start(folder)).words).toMatch(/^The data folder .* belongs to version 0\.2 of .*\.$/);
});

const root = path.join(__dirname, '../..');

test.each([
  ['Nothing can be written to /dev/null/data.', root, { VELMORA_DATA: '/dev/null/data' }],
  [
    'PUBLIC_URL=http://velmora.example has to begin with https://',
    root,
    { PUBLIC_URL: 'http://velmora.example' },
  ],
  ["The database of DATABASE_URL can't be opened: ", root, { DATABASE_URL: 'postgres://127.0.0.1:1/none' }],
  ["The embedded database can't open ", path.join(folder, 'C# 100%'), {}],
])('what keeps the server from starting is told before the build: %s', (words, place, settings) => {
  // Only the scripts are copied to the other place, whose name has a blank, a # and a % in it,
  // characters that mean something in a URL.
  if (place !== root) cpSync(path.join(root, 'scripts'), path.join(place, 'scripts'), { recursive: true });
  const env = { ...process.env, PORT: '0', VELMORA_DATA: folder, DATABASE_URL: '', ...settings };
  const { stdout, stderr } = spawnSync(process.execPath, ['scripts', 'start'], {
    cwd: place,
    env,
    timeout: 20_000,
  });
  // A start that got as far as the build would have printed something here.
  expect(String(stdout)).toBe('');
  expect(String(stderr).trim()).toContain(words);
});
