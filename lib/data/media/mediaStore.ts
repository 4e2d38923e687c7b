import type { Sql } from '@/native/sqlQueue';

export interface StoredContent {
  id: string;
  storedAt: number;
  /** When the backend last refused it. */
  refusedAt: number | null;
}

/**
 * What is in the attachments, each as a data URI. It has databases of its own, so that neither a photo waits for the
 * records nor they for it, and gives one at a time: hundreds of photos don't fit into the memory of a phone.
 */
export interface MediaStore {
  /** What is there, without the contents. */
  listMedia(): Promise<StoredContent[]>;
  putMedia(id: string, data: string, storedAt?: number): Promise<void>;
  /** Keeps what the backend has, too. */
  putFetched(id: string, data: string): Promise<void>;
  readMedia(id: string): Promise<string | null>;
  deleteMedia(ids: string[]): Promise<void>;
  /** Gives back at once all the room that fetched ones take. */
  dropFetched(): Promise<void>;
  markRefused(id: string): Promise<void>;
  /** For good: whatever is asked after it fails. */
  close(): Promise<void>;
}

/** The databases of what was attached on this device, and of what was fetched: a file can go without any room. */
export type MediaFile = 'media' | 'fetched';

export function createMediaStore(
  open: (file: MediaFile) => Promise<Sql>,
  remove: (file: MediaFile) => Promise<void>,
): MediaStore {
  const [own, fetched] = [lazily(() => open('media')), lazily(() => open('fetched'))];
  const both = [own, fetched];
  const put = async ({ sql }: Lazy, ...content: [id: string, storedAt: number, data: string]) =>
    (await sql()).run('insert or replace into media (id, storedAt, data) values (?, ?, ?)', content);
  return {
    async listMedia() {
      const list = async ({ sql }: Lazy) =>
        (await sql()).all<StoredContent>('select id, storedAt, refusedAt from media');
      return (await Promise.all(both.map(list))).flat();
    },
    putMedia: (id, data, storedAt = Date.now()) => put(own, id, storedAt, data),
    putFetched: (id, data) => put(fetched, id, Date.now(), data),
    async readMedia(id) {
      for (const { sql } of both) {
        const [row] = await (await sql()).all<{ data: string }>('select data from media where id = ?', [id]);
        if (row) return row.data;
      }
      return null;
    },
    async deleteMedia(ids) {
      const statement = 'delete from media where id in (select value from json_each(?))';
      if (ids.length === 0) return;
      for (const { sql } of both) await (await sql()).run(statement, [JSON.stringify(ids)]);
    },
    dropFetched: () => fetched.reset(() => remove('fetched')),
    markRefused: async (id) =>
      (await own.sql()).run('update media set refusedAt = ? where id = ?', [Date.now(), id]),
    close: async () => void (await Promise.all(both.map(({ close }) => close()))),
  };
}

interface Lazy {
  sql(): Promise<Sql>;
  /** Closes it, does that, and opens it anew when it is needed. */
  reset(meanwhile: () => Promise<void>): Promise<void>;
  close(): Promise<void>;
}

/** A database that is opened when it is first needed. */
function lazily(open: () => Promise<Sql>): Lazy {
  let opened: Promise<Sql> | null = null;
  let ready = Promise.resolve();
  const closed = async () => (await opened?.catch(() => null))?.close();
  return {
    sql() {
      if (opened) return opened;
      const now = (opened = ready.then(open).then(upgraded));
      now.catch(() => {
        // A full device may have room the next time.
        if (opened === now) opened = null;
      });
      return now;
    },
    reset(meanwhile) {
      const done = closed().then(meanwhile);
      ready = done.catch(() => undefined);
      opened = null;
      return done;
    },
    async close() {
      const last = closed();
      opened = Promise.reject(new Error('The attachments are closed'));
      opened.catch(() => undefined);
      await last;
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
