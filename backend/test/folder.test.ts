/*
 * Starts several processes that try to take the same folders at once, after an earlier holder was
 * killed, and checks that each folder ends up with exactly one of them. The processes wait for a
 * word on their input, so that they begin together and not as each finishes loading.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

const folder = mkdtempSync(path.join(tmpdir(), 'velmora-test-'));
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Many folders give the race many chances to go wrong in one run.
 */
const FOLDERS = 30;
/** A program that, when it is told to, takes one folder after the other, and says which it got. */
const TAKER = `
  const { openFolder } = require(${JSON.stringify(path.join(__dirname, '../src/folder.ts'))});
  process.stdin.once('data', async () => {
    const taken = [];
    const take = (name) => openFolder(${JSON.stringify(folder)} + '/' + name).then(() => taken.push(name), () => undefined);
    await Promise.all(Array.from({ length: ${FOLDERS} }, (_, name) => take(name)));
    console.log(taken.join(' '));
  });
  console.log('ready');`;

async function start() {
  const taker = spawn(process.execPath, ['--import', 'tsx', '-e', TAKER], {
    stdio: ['pipe', 'pipe', 'inherit'],
  });
  const hear = async () => String((await once(taker.stdout, 'data'))[0]).trim();
  // Waits for 'ready', which is printed once the program listens to its input.
  await hear();
  return {
    take() {
      taker.stdin.write('now');
      return hear();
    },
    async kill() {
      // SIGKILL cannot be caught, so the process has no chance to give its folders back, as in a
      // crash.
      taker.kill('SIGKILL');
      await once(taker, 'exit');
    },
  };
}

test('of several servers that start at once after a crash, one gets the folder', async () => {
  const crashed = await start();
  const all = (await crashed.take()).split(' ');
  expect(all).toHaveLength(FOLDERS);
  await crashed.kill();

  const servers = await Promise.all([start(), start(), start()]);
  const taken = await Promise.all(servers.map((server) => server.take()));
  // Nobody is killed before all have answered, or a folder that came free could rightly be taken a
  // second time.
  await Promise.all(servers.map((server) => server.kill()));
  // A folder taken by two would stand here twice, and one taken by nobody would be absent. A
  // server that got none answers with an empty line, hence the split at runs of spaces.
  expect(taken.join(' ').trim().split(/ +/).sort()).toEqual(all.sort());
});
