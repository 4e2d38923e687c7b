import engine from '../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm'; // the package doesn't export it

import { openSqlFile } from './sqlFile';
import type { Sql } from './sqlQueue';

export { deleteSqlFile as deleteSql } from './sqlFile';
export type { Sql } from './sqlQueue';

// Half a megabyte that comes while the person signs in. What fails here is fetched again when it is needed.
fetch(engine)
  .then((response) => response.arrayBuffer())
  .catch(() => undefined);

/** The browser's database keeps a fixed pool of files, journals included; too small a pool fails to open. */
const POOL = 32;
/** How it marks a file that is free, and where. It warns in the console of each file without a mark. */
const FREE = { type: 'write', position: 516, data: new Uint32Array([0xfecc5f80, 0xaccec037]) } as const;
/** A page that is left in the midst of long work keeps its files for about two seconds more. */
const PATIENCE = 5000;

/**
 * Browsers take long for each write, however little it is: a file keeps the big pages that it was made with. The journal
 * is emptied after each change. Where one that is to be deleted stays, the next start would take back what was kept.
 */
const FOR_BROWSERS = 'pragma page_size = 16384; pragma journal_mode = truncate';

let pool: Promise<void> | null = null;
let failed = false;

/** Opens a database of the app, made when it is missing. Only the tab that owns the data may call it. */
export async function openSql(file: string): Promise<Sql> {
  // The browser's SQLite starts once in the life of a page: after a start that failed it needs a new one.
  if (failed) location.reload();
  try {
    await (pool ??= preparePool());
    return await openSqlFile(file, FOR_BROWSERS);
  } catch (error) {
    failed = true;
    throw error;
  }
}

async function preparePool(): Promise<void> {
  const patience = AbortSignal.timeout(PATIENCE);
  await Promise.all((await growPool()).map((handle) => untilFree(handle, patience)));
}

async function growPool(): Promise<FileSystemFileHandle[]> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle('expo-sqlite', { create: true });
  const files: FileSystemFileHandle[] = [];
  for await (const entry of folder.values()) if (entry.kind === 'file') files.push(entry);
  const missing = Array.from({ length: POOL - files.length }, (_, place) => `pool${files.length + place}`);
  return [...files, ...(await Promise.all(missing.map((name) => newFile(folder, name))))];
}

async function newFile(folder: FileSystemDirectoryHandle, name: string): Promise<FileSystemFileHandle> {
  const file = await folder.getFileHandle(name, { create: true });
  // One that has anything in it is no new one.
  if (!('createWritable' in file) || (await file.getFile()).size > 0) return file;
  const writer = await file.createWritable();
  await writer.write(FREE);
  await writer.close();
  return file;
}

/** Waits until no other page has the file open. Only trying to write shows that; nothing is written. */
async function untilFree(file: FileSystemFileHandle, patience: AbortSignal): Promise<void> {
  while ('createWritable' in file && !patience.aborted) {
    try {
      return await (await file.createWritable()).abort();
    } catch {
      await new Promise((done) => setTimeout(done, 50));
    }
  }
}
