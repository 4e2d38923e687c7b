import { PGlite } from '@electric-sql/pglite';
import { pgcrypto } from '@electric-sql/pglite/contrib/pgcrypto';
import pg from 'pg';

import { checkNesting } from './nesting';
import type { Db, Queryable } from './types';

/** The embedded Postgres of this machine; without a folder it lives in memory. */
export async function openEmbedded(folder?: string): Promise<Db> {
  const db = await PGlite.create({ dataDir: folder, extensions: { pgcrypto } });
  checkParams(db.serializers);
  const on = (handle: Pick<PGlite, 'query' | 'exec'>): Queryable => ({
    query: async <Row>(sql: string, params: unknown[] = []) => {
      checkNesting([sql, ...params.flat()]);
      return (await handle.query<Row>(sql, params)).rows;
    },
    exec: async (sql) => void (await handle.exec(sql)),
  });
  return {
    ...on(db),
    transaction: (work) => db.transaction((tx) => work(on(tx as unknown as PGlite))),
    listen: async (channel, onMessage) => void (await db.listen(channel, onMessage)),
    close: () => db.close(),
  };
}

/**
 * The driver takes anything as a list, and breaks off when it writes it: the half message left behind would make every
 * later statement fail, whoever asks.
 */
function checkParams(serializers: PGlite['serializers']): void {
  for (const [type, serialize] of Object.entries(serializers)) {
    serializers[type] = (value) => {
      const text: unknown = serialize(value);
      if (typeof text === 'string') return text;
      throw new TypeError(`No value for the database: ${typeof value}`);
    };
  }
}

/** A real PostgreSQL server, where requests run side by side. */
export async function openServer(url: string): Promise<Db> {
  // Moments are bigint columns and fit a number; money is numeric and is read as one too.
  for (const oid of [pg.types.builtins.INT8, pg.types.builtins.NUMERIC]) pg.types.setTypeParser(oid, Number);
  const pool = new pg.Pool({ connectionString: url, max: 20 });
  // The database was restarted: whoever uses a connection hears of it from the statement, and the next gets a new one.
  pool.on('error', () => undefined);
  pool.on('connect', (client) => client.on('error', () => undefined));
  const listeners: (() => Promise<void>)[] = [];
  const on = (handle: pg.Pool | pg.PoolClient): Queryable => ({
    query: async <Row>(sql: string, params: unknown[] = []) =>
      (await handle.query(sql, params)).rows as Row[],
    exec: async (sql) => void (await handle.query(sql)),
  });
  return {
    ...on(pool),
    async transaction(work) {
      const client = await pool.connect();
      try {
        await client.query('begin');
        const result = await work(on(client));
        await client.query('commit');
        return result;
      } catch (error) {
        await client.query('rollback').catch(() => undefined);
        throw error;
      } finally {
        client.release();
      }
    },
    async listen(channel, onMessage) {
      listeners.push(await keepListening(url, channel, onMessage));
    },
    async close() {
      await Promise.all(listeners.map((end) => end()));
      await pool.end();
    },
  };
}

/** Listens on a connection of its own, and on a new one when the server was restarted. Gives what ends it. */
async function keepListening(url: string, channel: string, onMessage: (payload: string) => void) {
  let client: pg.Client;
  const connect = async () => {
    client = new pg.Client({ connectionString: url });
    client.on('notification', (message) => onMessage(message.payload ?? ''));
    client.on('error', () => undefined); // "end" follows
    client.on('end', again);
    await client.connect();
    await client.query(`listen "${channel}"`);
  };
  const again = () => void setTimeout(() => connect().catch(() => undefined), 500);
  await connect();
  return () => client.off('end', again).end();
}
