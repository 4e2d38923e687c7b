// Runs a command with DATABASE_URL naming a real PostgreSQL, started for it and thrown away after it.
import { execFileSync, spawnSync } from 'node:child_process';
import { chownSync, existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { installProgram, root, stop } from './setup.mjs';

/**
 * Windows has no getuid; the optional call then gives undefined, which counts as not root.
 */
const asRoot = process.getuid?.() === 0;
const bin = findPostgres() ?? installPostgres();
const folder = mkdtempSync(join(tmpdir(), 'velmora-postgres-'));
const port = await freePort();

// PostgreSQL refuses to run as root.
const owner = asRoot ? ['runuser', '-u', 'postgres', '--'] : [];
// The folder was made by root, so the postgres user must own it before initdb can write there.
if (asRoot) chownSync(folder, Number(idOf('-u')), Number(idOf('-g')));
const postgres = (name, ...args) => {
  // As root the command becomes runuser and the program's path one of its arguments; otherwise the
  // path itself is the command.
  const [command, ...rest] = [...owner, join(bin, name), ...args];
  execFileSync(command, rest, { cwd: folder, stdio: ['ignore', 'ignore', 'inherit'] });
};

postgres(
  'initdb',
  '-D',
  join(folder, 'db'),
  '-U',
  'postgres',
  '--auth=trust',
  '-E',
  'UTF8',
  '--locale=C.UTF-8',
);
/**
 * The socket goes into the temporary folder, so no system directory has to be writable. Without
 * fsync writes are faster, and a crash costs only data that is thrown away anyway.
 */
const options = `-p ${port} -c listen_addresses=127.0.0.1 -k ${folder} -c fsync=off`;
// With -w it returns once the server accepts connections, so the command can connect at once.
postgres('pg_ctl', '-D', join(folder, 'db'), '-o', options, '-l', join(folder, 'log'), '-w', 'start');
const [command, ...args] = process.argv.slice(2);
const DATABASE_URL = `postgres://postgres@127.0.0.1:${port}/postgres`;
/**
 * spawnSync returns a failure as a status instead of throwing, so the server is stopped and its
 * folder removed either way.
 */
const { status } = spawnSync(command, args, {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, DATABASE_URL },
});
// Immediate skips the orderly shutdown, as the data is deleted next.
postgres('pg_ctl', '-D', join(folder, 'db'), '-m', 'immediate', 'stop');
rmSync(folder, { recursive: true, force: true });
// The status is null when a signal ended the command or it couldn't start; that counts as failure.
process.exit(status ?? 1);

function findPostgres() {
  const versions = '/usr/lib/postgresql';
  if (!existsSync(versions)) return undefined;
  // A version's folder may lack the server programs, so the first one with initdb is taken.
  return readdirSync(versions)
    .map((version) => join(versions, version, 'bin'))
    .find((path) => existsSync(join(path, 'initdb')));
}

function installPostgres() {
  installProgram('postgresql');
  return findPostgres() ?? stop('PostgreSQL was installed but not found.');
}

function idOf(flag) {
  return execFileSync('id', [flag, 'postgres'], { encoding: 'utf8' }).trim();
}

function freePort() {
  return new Promise((done) => {
    // Port 0 lets the system choose a free one, which is read before the probe closes.
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port: free } = probe.address();
      probe.close(() => done(free));
    });
  });
}
