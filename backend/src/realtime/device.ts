/*
 * Handles one websocket from its first frame to its close: frames are parsed, dispatched by event
 * and answered with a `phx_reply` under the same references. The local map, keyed by topic, and
 * the set shared with other sockets hold the same subscription objects. Joining adds to both and
 * `end` removes from both, so they must change together. Authorization comes before either
 * addition, so the feed never meets a subscription that was refused.
 */
import type { WebSocket } from 'ws';

import { callerOf } from '../caller';
import type { Keys } from '../types';

import { bindingsOf, type Binding, type Channel } from './channel';

type Frame = [joinRef: string | null, ref: string | null, topic: string, event: string, payload: Payload];

interface Payload {
  access_token?: string | null;
  config?: { postgres_changes?: Omit<Binding, 'id'>[] };
}

interface Subscription extends Channel {
  expiry?: NodeJS.Timeout;
  close(): void;
}

/** The app needs one. Each costs a look at every change, whoever makes it. */
const MOST_SUBSCRIPTIONS = 10;

/** Speaks with one device: its subscriptions come and go, each lasting as long as its access token. */
export function serveDevice(socket: WebSocket, keys: Keys, channels: Set<Channel>): void {
  const subscriptions = new Map<string, Subscription>();
  const send = (...frame: [string | null, string | null, string, string, object]) =>
    socket.send(JSON.stringify(frame));

  function end(topic: string) {
    const subscription = subscriptions.get(topic);
    if (!subscription) return;
    // A timer left running would later close a newer subscription of the same topic, since `close`
    // goes by topic.
    clearTimeout(subscription.expiry);
    channels.delete(subscription);
    subscriptions.delete(topic);
  }

  // Serves both the join and a renewed token. The caller is replaced on the object that the shared
  // set holds, so later changes are read with the new rights.
  function authorize(subscription: Subscription, token: string | null | undefined) {
    clearTimeout(subscription.expiry);
    subscription.caller = callerOf(
      new Headers({ authorization: `Bearer ${token ?? keys.publishable}` }),
      keys,
    );
    if (subscription.caller.role === 'anon') throw new Error('Nothing here is for strangers');
    const { exp } = subscription.caller.claims;
    // `exp` counts seconds, the timer milliseconds: with 60 seconds left the delay is 60000. A
    // token without `exp` gets no timer.
    if (exp !== undefined) subscription.expiry = setTimeout(subscription.close, exp * 1000 - Date.now());
  }

  function join([joinRef, , topic, , payload]: Frame): object {
    // Comes before the count, so a rejoin at ten subscriptions frees its own place and passes with
    // nine, while an eleventh topic is refused.
    end(topic);
    if (subscriptions.size >= MOST_SUBSCRIPTIONS) throw new Error('Too many channels');
    const subscription: Subscription = {
      caller: { role: 'anon', claims: { role: 'anon' } },
      bindings: bindingsOf(payload.config?.postgres_changes ?? []),
      send: (event, message) => send(null, null, topic, event, message),
      close() {
        end(topic);
        send(joinRef, joinRef, topic, 'phx_close', {});
      },
    };
    authorize(subscription, payload.access_token);
    subscriptions.set(topic, subscription);
    channels.add(subscription);
    return { postgres_changes: subscription.bindings };
  }

  function receive(frame: Frame): object {
    const [, , topic, event, payload] = frame;
    const subscription = subscriptions.get(topic);
    if (event === 'phx_join') return join(frame);
    if (event === 'phx_leave') end(topic);
    if (event === 'access_token' && subscription) {
      try {
        authorize(subscription, payload.access_token);
      } catch {
        // The device learns of the refused token through `phx_close`; the frame itself is still
        // answered with `ok`.
        subscription.close();
      }
    }
    return {};
  }

  socket.on('message', (data) => {
    const frame = frameOf(String(data));
    if (!frame) return socket.close(1003);
    const [joinRef, ref, topic] = frame;
    const reply = (status: 'ok' | 'error', response: object) =>
      send(joinRef, ref, topic, 'phx_reply', { status, response });
    try {
      reply('ok', receive(frame));
    } catch (error) {
      reply('error', { reason: error instanceof Error ? error.message : String(error) });
    }
  });
  socket.on('close', () => [...subscriptions.keys()].forEach(end));
  // A broken frame also closes the socket; unheard, it would end the server.
  socket.on('error', () => undefined);
}

/**
 * Gives null for text that isn't JSON or isn't a list of five ending in an object; the socket is
 * then closed with 1003.
 */
function frameOf(text: string): Frame | null {
  try {
    const frame: unknown = JSON.parse(text);
    return Array.isArray(frame) && frame.length === 5 && frame[4] instanceof Object ? (frame as Frame) : null;
  } catch {
    return null;
  }
}
