import { randomBytes } from 'node:crypto';
import { mkdir, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

import { openEmbedded } from './db';
import { migrate } from './migrate';
import type { Db, Keys } from './types';

interface DataFolder {
  path: string;
  keys: Keys;
  /** Lets another process have the folder. */
  release(): Promise<void>;
}

/** Takes the folder for this process alone: two databases over the same files lose rows. */
export async function openFolder(folder: string): Promise<DataFolder> {
  await mkdir(folder, { recursive: true });
  const release = await lock(folder);
  try {
    return { path: folder, keys: await readKeys(folder), release };
  } catch (error) {
    await release();
    throw error;
  }
}

/** A folder that is gone when it is released. */
export async function temporaryFolder(): Promise<DataFolder> {
  const folder = await mkdtemp(path.join(tmpdir(), 'velmora-'));
  return { path: folder, keys: newKeys(), release: () => rm(folder, { recursive: true }) };
}

/** The embedded database of the folder. Its files can't be read by another minor version of it. */
export async function openDatabase(folder: string): Promise<Db> {
  const manifest = path.join(__dirname, '../../node_modules/@electric-sql/pglite/package.json');
  const { version } = JSON.parse(await readFile(manifest, 'utf8')) as { version: string };
  const current = version.split('.', 2).join('.');
  const file = path.join(folder, 'database.version');
  const stored = await readIfThere(file);
  if (stored !== null && stored !== current) {
    throw new Error(
      `The data folder ${folder} belongs to version ${stored} of the embedded Postgres and this is ${current}; move it away or set VELMORA_DATA to another folder.`,
    );
  }
  const database = path.join(folder, 'database');
  if (stored !== null) return openEmbedded(database);
  // The first start was cut off while it made the database, or the disk was full: that one holds nothing yet and would
  // never open, or lacks a part.
  await rm(database, { recursive: true, force: true });
  const db = await openEmbedded(database);
  await migrate(db);
  await writeWhole(file, current);
  return db;
}

/**
 * Each server that wants the folder puts a file there with the number of its process. It has the folder once it sees no
 * other one that runs: of two that look at the same time, at least one sees both.
 */
async function lock(folder: string): Promise<() => Promise<void>> {
  const fileOf = (pid: number) => path.join(folder, `lock.${pid}`);
  const leave = () => rm(fileOf(process.pid), { force: true });
  const patience = Date.now() + 2000;
  for (;;) {
    await writeFile(fileOf(process.pid), '');
    const found = (await readdir(folder))
      .flatMap((name) => /^lock\.(\d+)$/.exec(name)?.[1] ?? [])
      .map(Number);
    const others = found.filter((pid) => pid !== process.pid);
    const running = others.filter(isRunning);
    if (running.length === 0) {
      for (const pid of others) await rm(fileOf(pid), { force: true });
      return leave;
    }
    const isLast = Date.now() > patience;
    // Of several that wait, the one with the lowest number goes first.
    if (isLast || Math.min(...running) < process.pid) await leave();
    if (isLast) {
      throw new Error(
        `The data folder ${folder} is in use by process ${running[0]}; stop it, or delete ${fileOf(running[0]!)} if that is another program.`,
      );
    }
    await wait(100); // It may be on its way out.
  }
}

function isRunning(pid: number): boolean {
  try {
    return process.kill(pid, 0);
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

async function readKeys(folder: string): Promise<Keys> {
  const file = path.join(folder, 'keys.json');
  const stored = await readIfThere(file);
  if (stored !== null) return JSON.parse(stored) as Keys;
  const keys = newKeys();
  await writeWhole(file, JSON.stringify(keys));
  return keys;
}

function newKeys(): Keys {
  const random = (bytes: number) => randomBytes(bytes).toString('base64url');
  return {
    publishable: `sb_publishable_${random(18)}`,
    service: `sb_secret_${random(24)}`,
    secret: random(48),
  };
}

function readIfThere(file: string): Promise<string | null> {
  return readFile(file, 'utf8').catch((error: NodeJS.ErrnoException) => {
    if (error.code === 'ENOENT') return null;
    throw error;
  });
}

/** For its owner's eyes only, and never half a file. */
async function writeWhole(file: string, text: string): Promise<void> {
  await writeFile(`${file}.new`, text, { mode: 0o600 });
  await rename(`${file}.new`, file);
}
