import { randomUUID } from 'node:crypto';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';

import { createClient, type SupabaseClient } from '@supabase/supabase-js';
import pg from 'pg';
import ws from 'ws';

import { startServer, type Settings } from '../src/server';
import type { Backend, Db } from '../src/types';

import { startProxy } from './proxy';

// The first database of a run takes seconds to open on a busy machine.
jest.setTimeout(60_000);

export interface TestBackend {
  url: string;
  key: string;
  db: Db;
  backend: Backend;
  /** A new device: a client that knows no session. Every address from 127.0.0.1 to 127.255.255.254 is this machine. */
  client(from?: string): SupabaseClient;
  /** A fresh confirmed user, signed in. */
  newUser(email?: string): Promise<TestUser>;
  stop(): Promise<void>;
}

export interface TestUser {
  id: string;
  email: string;
  client: SupabaseClient;
}

/**
 * A whole backend for one test file, on the embedded Postgres or in a fresh database of `DATABASE_URL`. One with a
 * `publicUrl` is reached through a proxy.
 */
export async function startBackend(settings: Partial<Settings> = {}): Promise<TestBackend> {
  const database = process.env.DATABASE_URL ? await newDatabase(process.env.DATABASE_URL) : null;
  const server = await startServer({ port: 0, databaseUrl: database?.url, ...settings });
  const { backend } = server;
  const proxy = settings.publicUrl ? await startProxy(server.url) : null;
  const { url } = proxy ?? server;
  const key = backend.keys.publishable;
  const clients: SupabaseClient[] = [];
  const client = (from?: string) => {
    const device = createClient(url, key, {
      global: from ? { fetch: fetchFrom(from) } : {},
      auth: { persistSession: false, autoRefreshToken: false },
      // Node 20 has no WebSocket of its own.
      realtime: { transport: ws as never },
    });
    clients.push(device);
    return device;
  };

  return {
    url,
    key,
    db: backend.db,
    backend,
    client,
    async newUser(email = `${randomUUID()}@example.com`) {
      const device = client();
      const signUp = await device.auth.signUp({ email, password: randomUUID() });
      if (signUp.error) throw signUp.error;
      const [mail] = await backend.db.query<{ code: string }>(
        'select code from auth.mails where recipient = $1',
        [email],
      );
      const { data, error } = await device.auth.verifyOtp({ email, token: mail!.code, type: 'signup' });
      if (error || !data.user) throw error ?? new Error('No user');
      return { id: data.user.id, email, client: device };
    },
    async stop() {
      // They would try to connect again for ever; and each disconnect leaves a timer that holds the process for 10 s.
      jest.useFakeTimers();
      clients.forEach((device) => void device.realtime.disconnect());
      jest.useRealTimers();
      await proxy?.stop();
      await server.close();
      await database?.drop();
    },
  };
}

/** Asks as another address of this machine. */
export const fetchFrom =
  (localAddress: string): typeof fetch =>
  async (address, { method, headers, body } = {}) => {
    const fields = Object.fromEntries(new Headers(headers));
    return new Promise((resolve, reject) => {
      request(String(address), { method, headers: fields, localAddress }, (answer) => {
        text(answer).then((said) => resolve(new Response(said, { status: answer.statusCode })), reject);
      })
        .on('error', reject)
        .end(body);
    });
  };

async function newDatabase(server: string): Promise<{ url: string; drop(): Promise<void> }> {
  const name = `velmora_test_${randomUUID().replaceAll('-', '')}`;
  const onServer = async (sql: string) => {
    const connection = new pg.Client({ connectionString: server });
    await connection.connect();
    await connection.query(sql).finally(() => connection.end());
  };
  await onServer(`create database ${name}`);
  const url = new URL(server);
  url.pathname = name;
  return { url: url.href, drop: () => onServer(`drop database ${name} with (force)`) };
}
