import { randomUUID } from 'node:crypto';
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';

import type { Queryable } from '../types';

export interface Place {
  bucket: string;
  name: string;
}

export interface StoredFile {
  bytes: Uint8Array<ArrayBuffer>;
  type: string;
  /** What the answers to later downloads say of caching. */
  cache: string;
}

/** Work on `storage.objects`: as the caller of a request, or above the row policies for an open address. */
export type Run = <T>(work: (tx: Queryable) => Promise<T>) => Promise<T>;

/**
 * Stored files: a row has name and type, and its `version` names the bytes in the folder. Bytes never change: an
 * overwrite brings new ones, so that whoever looks sees the old file or the new one, whole.
 */
export function objectStore(folder: string) {
  const bytesOf = (version: string) => path.join(folder, version);
  const drop = (version: string) => rm(bytesOf(version), { force: true });

  /** Null when there is no such object, or none that the caller may see. */
  async function find(run: Run, { bucket, name }: Place) {
    const [row] = await run((tx) =>
      tx.query<{ version: string; type: string; cache: string }>(
        `select version, metadata ->> 'mimetype' as type, metadata ->> 'cacheControl' as cache
         from storage.objects where bucket_id = $1 and name = $2`,
        [bucket, name],
      ),
    );
    return row ?? null;
  }

  return {
    find,

    async read(run: Run, place: Place): Promise<StoredFile | null> {
      const look = async () => {
        const row = await find(run, place);
        return row && { ...row, bytes: new Uint8Array(await readFile(bytesOf(row.version))) };
      };
      // Between row and bytes an overwrite may have taken them away; the second look finds the new ones.
      return look().catch(look);
    },

    /** Gives the object's id. Without `overwrite`, an object already there refuses it. */
    async save(run: Run, { bucket, name }: Place, file: StoredFile, overwrite: boolean): Promise<string> {
      const version = randomUUID();
      const metadata = { size: file.bytes.length, mimetype: file.type, cacheControl: file.cache };
      const replace = `on conflict (bucket_id, name) do update
        set version = excluded.version, metadata = excluded.metadata, updated_at = now()`;
      try {
        const saved = await run(async (tx) => {
          // Of two overwrites at once, the second has to see which bytes the first brought.
          await tx.query('select pg_advisory_xact_lock(hashtextextended($1, 0))', [`${bucket}/${name}`]);
          const old = await find((work) => work(tx), { bucket, name });
          const [row] = await tx.query<{ id: string }>(
            `insert into storage.objects (bucket_id, name, owner_id, version, metadata)
             values ($1, $2, auth.uid()::text, $3, ($4::text)::jsonb) ${overwrite ? replace : ''} returning id`,
            [bucket, name, version, JSON.stringify(metadata)],
          );
          await mkdir(folder, { recursive: true });
          await writeFile(bytesOf(version), file.bytes, { flush: true });
          return { id: row!.id, old };
        });
        if (saved.old) await drop(saved.old.version);
        return saved.id;
      } catch (error) {
        await drop(version);
        throw error;
      }
    },

    /** Removes those that the caller may remove, and tells which they were. */
    async remove(run: Run, bucket: string, names: string[]) {
      const removed = await run(async (tx) => {
        await tx.query(`select set_config('storage.removing', 'on', true)`);
        return tx.query<{ version: string }>(
          `delete from storage.objects where bucket_id = $1 and name = any ($2::text[])
           returning id, name, bucket_id, version, metadata, created_at, updated_at`,
          [bucket, names],
        );
      });
      await Promise.all(removed.map((object) => drop(object.version)));
      return removed;
    },
  };
}
