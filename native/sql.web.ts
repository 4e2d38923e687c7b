import engine from 'expo-sqlite/web/wa-sqlite/wa-sqlite.wasm';

import { openSqlFile } from './sqlFile';
import type { Sql } from './sqlQueue';

export type { Sql, SqlValue } from './sqlQueue';

// Half a megabyte that comes while the person signs in. What fails here is fetched again when it is needed.
fetch(engine)
  .then((response) => response.arrayBuffer())
  .catch(() => undefined);

/** The browser's database keeps a fixed pool of files, journals included; too small a pool fails to open. */
const POOL = 32;

/** Opens a database of the app, made when it is missing. Only the tab that owns the data may call it. */
export async function openSql(file: string): Promise<Sql> {
  await growPool();
  return openSqlFile(file);
}

async function growPool(): Promise<void> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle('expo-sqlite', { create: true });
  const names: string[] = [];
  for await (const name of folder.keys()) names.push(name);
  for (let files = names.length; files < POOL; files += 1)
    await folder.getFileHandle(`pool${files}`, { create: true });
}
