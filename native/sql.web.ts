import engine from '../node_modules/expo-sqlite/web/wa-sqlite/wa-sqlite.wasm'; // the package doesn't export it

import { openSqlFile } from './sqlFile';
import type { Sql } from './sqlQueue';

export { deleteSqlFile as deleteSql } from './sqlFile';
export type { Sql } from './sqlQueue';

// Half a megabyte that comes while the person signs in. What fails here is fetched again when it is needed.
fetch(engine)
  .then((response) => response.arrayBuffer())
  .catch(() => undefined);

/** A page that is left in the midst of long work keeps its files for about two seconds more. */
const PATIENCE = 5000;

/**
 * Browsers take long for each write, however little it is: a file keeps the big pages that it was made with. The journal
 * is emptied after each change. Where one that is to be deleted stays, the next start would take back what was kept.
 */
const FOR_BROWSERS = 'pragma page_size = 16384; pragma journal_mode = truncate';

let free: Promise<void> | null = null;
let start: 'not yet' | 'failed' | 'done' = 'not yet';

/** Opens a database of the app, made when it is missing. Only the tab that owns the data may call it. */
export async function openSql(file: string): Promise<Sql> {
  // The browser's SQLite starts once in the life of a page: after a start that failed it needs a new one.
  if (start === 'failed') location.reload();
  try {
    await (free ??= allFree());
    const sql = await openSqlFile(file, FOR_BROWSERS);
    start = 'done';
    return sql;
  } catch (error) {
    // Once it runs, a file that doesn't open, for want of room, is no reason to lose what is being typed.
    if (start !== 'done') start = 'failed';
    throw error;
  }
}

async function allFree(): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle('expo-sqlite', { create: true });
  const patience = AbortSignal.timeout(PATIENCE);
  const waits: Promise<void>[] = [];
  for await (const entry of folder.values())
    if (entry.kind === 'file') waits.push(untilFree(entry, patience));
  await Promise.all(waits);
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
