import { randomText } from '@/lib/data/randomText';
import type { Database } from '@/lib/database.types';
import { settings } from '@/native/settings';

import type { Answers } from './answers';

type Procedures = Database['public']['Functions'];
type Name = keyof Answers & keyof Procedures;
type Args<Asked extends Name> = Procedures[Asked]['Args'];

/** With a weak signal an answer may never come; the page then says so and offers to try again. */
const PATIENCE = 25_000;

/** While the server is away, a proxy may answer for it: that says nothing of what was asked. `isNetErr` knows the word. */
const LOST = 'network';

/**
 * Calls a procedure as a stranger; a refusal is thrown with the backend's own words. The client pages need nothing
 * else of the backend, and its whole client library would weigh more than they do.
 */
export function ask<Asked extends Name>(name: Asked, args: Args<Asked>): Promise<Answers[Asked]> {
  const question = JSON.stringify([name, args]);
  const answer = early.get(question) ?? call(name, args);
  early.delete(question);
  return answer as Promise<Answers[Asked]>;
}

const early = new Map<string, Promise<unknown>>();

/** Asks what a page will ask first, while the page itself is still on its way. */
export function askAhead(name: Name, args: Record<string, string>): void {
  const answer = call(name, args);
  answer.catch(() => undefined); // told when the page asks
  early.set(JSON.stringify([name, args]), answer);
}

/** What `index.html` asked before there was any script: `scripts/setup.mjs` writes that into it. */
declare global {
  var asked: { question: string; answer: Promise<Response>; waiting: AbortController } | undefined;
}

function takeAsked(name: Name, args: object) {
  const { asked } = globalThis;
  if (asked?.question !== JSON.stringify([name, args])) return null;
  globalThis.asked = undefined;
  return asked;
}

type Booking = 'request_booking' | 'book_class' | 'join_queue';

const LETTERS = 'abcdefghijklmnopqrstuvwxyz0123456789';
const keys = new Map<string, string>();

/**
 * Asks for a place. When the answer gets lost, asking for the same one again (`what` names it) sends the same key, and
 * the backend answers with what it has booked already.
 */
export async function book<Asked extends Booking>(
  name: Asked,
  what: readonly unknown[],
  args: Omit<Args<Asked>, 'p_key'> & { p_slug: string },
): Promise<Answers[Asked]> {
  const place = JSON.stringify([name, args.p_slug, what]);
  const key = keys.get(place) ?? randomText(LETTERS, 32);
  keys.set(place, key);
  const answer = await ask(name, { ...args, p_key: key } as Args<Asked>);
  keys.delete(place);
  return answer;
}

async function call(name: Name, args: object): Promise<unknown> {
  const { waiting, answer: sent } = takeAsked(name, args) ?? send(name, args);
  const timer = setTimeout(() => waiting.abort(), PATIENCE);
  try {
    const answer = await sent;
    if (answer.status >= 500) throw new Error(LOST);
    const body: unknown = await answer.json().catch(() => Promise.reject(new Error(LOST)));
    if (!answer.ok) throw body;
    return body;
  } finally {
    clearTimeout(timer);
  }
}

function send(name: Name, args: object) {
  const waiting = new AbortController();
  const answer = fetch(`${settings.backend}/rest/v1/rpc/${name}`, {
    method: 'POST',
    headers: {
      apikey: settings.key,
      authorization: `Bearer ${settings.key}`,
      'content-type': 'application/json',
    },
    body: JSON.stringify(args),
    signal: waiting.signal,
  });
  return { waiting, answer };
}
