import type { Server } from 'node:http';

import { WebSocketServer } from 'ws';

import type { Channel } from './realtime/channel';
import { serveDevice } from './realtime/device';
import { feedTo } from './realtime/feed';
import type { Backend } from './types';

/**
 * The change feed: tells each signed-in device which of its rows changed. Attach it after the migrations, which say
 * what tables it covers. Gives the function that ends its connections.
 */
export async function attachRealtime(server: Server, { db, keys }: Backend): Promise<() => void> {
  const channels = new Set<Channel>();
  await db.query('select realtime.watch_publication()');
  await db.listen('realtime', feedTo(db, channels));

  const sockets = new WebSocketServer({
    server,
    path: '/realtime/v1/websocket',
    // Each binding of a channel is compared with every change; the app's message takes 3 kB.
    maxPayload: 50_000,
    verifyClient: ({ req }: { req: { url?: string } }) => {
      const key = new URL(req.url ?? '', 'http://localhost').searchParams.get('apikey');
      return key === keys.publishable || key === keys.service;
    },
  });
  sockets.on('connection', (socket) => serveDevice(socket, keys, channels));
  return () => sockets.clients.forEach((socket) => socket.terminate());
}
