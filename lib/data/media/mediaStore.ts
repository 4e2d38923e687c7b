import type { Sql } from '@/native/sqlQueue';

export interface StoredContent {
  id: string;
  storedAt: number;
  /** When the backend last refused it. */
  refusedAt: number | null;
}

/**
 * What is in the attachments, each as a data URI. It has a database of its own, so that neither a photo waits for the
 * records nor they for it, and gives one at a time: hundreds of photos don't fit into the memory of a phone.
 */
export interface MediaStore {
  /** What is there, without the contents. */
  listMedia(): Promise<StoredContent[]>;
  putMedia(id: string, data: string, storedAt?: number): Promise<void>;
  readMedia(id: string): Promise<string | null>;
  deleteMedia(ids: string[]): Promise<void>;
  markRefused(id: string): Promise<void>;
  /** For good: whatever is asked after it fails. */
  close(): Promise<void>;
}

/** Opens its database when it is first needed. */
export function createMediaStore(open: () => Promise<Sql>): MediaStore {
  let opened: Promise<Sql> | null = null;
  const sql = () => {
    if (opened) return opened;
    const now = (opened = open().then(upgraded));
    now.catch(() => {
      // A full device may have room the next time.
      if (opened === now) opened = null;
    });
    return now;
  };
  return {
    listMedia: async () => (await sql()).all<StoredContent>('select id, storedAt, refusedAt from media'),
    async putMedia(id, data, storedAt = Date.now()) {
      const statement = 'insert or replace into media (id, storedAt, data) values (?, ?, ?)';
      await (await sql()).run(statement, [id, storedAt, data]);
    },
    async readMedia(id) {
      const [row] = await (await sql()).all<{ data: string }>('select data from media where id = ?', [id]);
      return row?.data ?? null;
    },
    async deleteMedia(ids) {
      const statement = 'delete from media where id in (select value from json_each(?))';
      if (ids.length > 0) await (await sql()).run(statement, [JSON.stringify(ids)]);
    },
    markRefused: async (id) =>
      (await sql()).run('update media set refusedAt = ? where id = ?', [Date.now(), id]),
    async close() {
      const last = opened;
      opened = Promise.reject(new Error('The attachments are closed'));
      opened.catch(() => undefined);
      await (await last)?.close();
    },
  };
}

async function upgraded(sql: Sql): Promise<Sql> {
  // Photos come and go one after the other: remembering them would only take memory.
  // The content comes last: what lies behind it could only be read with it.
  const table = `pragma cache_size = -4000; create table if not exists media (
    id text primary key, storedAt integer not null, refusedAt integer, data text not null
  )`;
  try {
    await sql.exec(table);
    return sql;
  } catch (error) {
    await sql.close();
    throw error;
  }
}
