import { createServer, type Server } from 'node:http';
import { isIP, type AddressInfo, type Socket } from 'node:net';

import { getRequestListener } from '@hono/node-server';
import { Hono } from 'hono';
import { cors } from 'hono/cors';

import type { SendMail } from '../../supabase/functions/_shared/mail';
import type { Ask } from '../../supabase/functions/_shared/pageHead';

import { authRoutes } from './auth';
import { appoint } from './auth/appoint';
import { openEmbedded, openServer } from './db';
import { openDatabase, openFolder, temporaryFolder } from './folder';
import { functionRoutes } from './functions';
import { mailRoutes } from './mail';
import { migrate } from './migrate';
import { everyNight } from './nightly';
import { isForOthers } from './ownHost';
import { attachRealtime } from './realtime';
import { restRoutes } from './rest';
import { siteRoutes } from './site';
import { storageRoutes } from './storage';
import type { Backend } from './types';
import { webApp } from './webApp';

export interface Settings {
  /** 0 takes any free port. */
  port: number;
  /** Without a folder everything lives until the server is closed. */
  folder?: string;
  /** A real PostgreSQL server in place of the embedded one. */
  databaseUrl?: string;
  /** The built web app. */
  dist?: string;
  /** The address under which others reach this server, through a proxy. */
  publicUrl?: string;
  /** Sends codes and campaigns; without it they lie in a mailbox. */
  mailServer?: SendMail;
  /** The e-mail address of the account that may open the operators' screen. */
  admin?: string;
}

export interface Running {
  url: string;
  backend: Backend;
  close(): Promise<void>;
}

/** App, public pages and backend at one address, which is open to this machine alone. */
export async function startServer(settings: Settings): Promise<Running> {
  // After long work the usual five seconds are over before the next request is read, which then finds the line cut.
  const server = createServer({ keepAliveTimeout: 60_000 });
  const url = await listen(server, settings.port);
  const origin = settings.publicUrl ?? url;
  const opening = openBackend(settings, url, origin);
  // Requests that come while the database opens wait for it.
  const app = opening.then(({ backend, functions }) => routes(backend, functions, settings.dist));
  server.on(
    'request',
    getRequestListener(async (request, env) => {
      // Limits go by the address that the hosted network reports here; a sender's own word for it doesn't count.
      const forwarded = isForOthers(origin) ? request.headers.get('x-forwarded-for') : null;
      request.headers.set('cf-connecting-ip', addressOf(env.incoming.socket, forwarded));
      return (await app).fetch(request, env);
    }),
  );
  await app;

  const { backend, functions, close } = await opening;
  const endRealtime = await attachRealtime(server, backend);
  const endNights = everyNight(backend.db, functions);
  return {
    url,
    backend,
    async close() {
      endRealtime();
      endNights();
      await stop(server);
      await close();
    },
  };
}

async function openBackend(settings: Settings, url: string, origin: string) {
  const folder = await (settings.folder ? openFolder(settings.folder) : temporaryFolder());
  const db = settings.databaseUrl
    ? await openServer(settings.databaseUrl)
    : await (settings.folder ? openDatabase(folder.path) : openEmbedded());
  const remedy = settings.databaseUrl
    ? 'name another in DATABASE_URL'
    : `move its data folder ${folder.path} away or set VELMORA_DATA to another`;
  await migrate(db, remedy);
  const { admin, mailServer } = settings;
  const backend: Backend = { db, keys: folder.keys, folder: folder.path, origin, url, mailServer, admin };
  await appoint(backend);
  const close = async () => {
    await db.close();
    await folder.release();
  };
  return { backend, functions: functionRoutes(backend), close };
}

function routes(backend: Backend, functions: Hono, dist?: string): Hono {
  const app = new Hono();
  if (!backend.mailServer) app.route('/_local', mailRoutes(backend));
  // The app in development comes from another address. No other site may read the codes of the mailbox above this, nor who
  // entered with Google.
  const open = cors({ origin: '*', exposeHeaders: ['content-range'], maxAge: 600 });
  app.use((c, next) => (c.req.path === '/auth/v1/authorize' ? next() : open(c, next)));
  app.route('/rest/v1', restRoutes(backend));
  app.route('/auth/v1', authRoutes(backend));
  app.route('/storage/v1', storageRoutes(backend));
  app.route('/functions/v1', functions);
  // Pages link these at their own address.
  app.get('/m/:name', (c) =>
    functions.request(`${backend.origin}/manifest/${encodeURIComponent(c.req.param('name'))}`),
  );
  app.get('/agenda.ics', (c) => functions.request(`${backend.origin}/calendar${new URL(c.req.url).search}`));
  app.route('/', siteRoutes(dist));
  // As any stranger would, who has opened the link.
  const ask: Ask = async (procedure, args) => {
    const { publishable } = backend.keys;
    const headers = { apikey: publishable, 'content-type': 'application/json' };
    const request = { method: 'POST', headers, body: JSON.stringify(args) };
    const answer = await app.request(`/rest/v1/rpc/${procedure}`, request);
    return answer.ok ? answer.json() : null;
  };
  if (dist) app.get('*', webApp(dist, backend, ask));
  return app;
}

/** Each proxy adds whom it saw at the end; what stands before is the sender's word. */
function addressOf({ remoteAddress = '127.0.0.1' }: Socket, forwarded: string | null): string {
  const last = forwarded?.split(',').pop()?.trim() ?? '';
  // One that listens for both kinds writes an IPv4 address like this; all of them would count as one connection.
  const address = last.replace(/^::ffff:/i, '');
  return isIP(address) ? address : remoteAddress;
}

function listen(server: Server, port: number): Promise<string> {
  return new Promise((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) =>
      reject(
        error.code === 'EADDRINUSE'
          ? new Error(`Port ${port} is taken; stop the program that uses it or set PORT to another number.`)
          : error,
      ),
    );
    server.listen(port, '127.0.0.1', () =>
      resolve(`http://localhost:${(server.address() as AddressInfo).port}`),
    );
  });
}

/** Lets running requests end, but none can hold the server for long. */
async function stop(server: Server): Promise<void> {
  const impatience = setTimeout(() => server.closeAllConnections(), 2000);
  await new Promise((resolve) => server.close(resolve));
  clearTimeout(impatience);
}
