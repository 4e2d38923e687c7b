import type { Database } from '@/lib/database.types';
import { settings } from '@/native/settings';

import type { Answers } from './answers';

type Procedures = Database['public']['Functions'];

/** With a weak signal an answer may never come; the page then says so and offers to try again. */
const PATIENCE = 25_000;

/**
 * Calls a procedure as a stranger; a refusal is thrown with the backend's own words. The client pages need nothing
 * else of the backend, and its whole client library would weigh more than they do.
 */
export async function ask<Name extends keyof Answers & keyof Procedures>(
  name: Name,
  args: Procedures[Name]['Args'],
): Promise<Answers[Name]> {
  const waiting = new AbortController();
  const timer = setTimeout(() => waiting.abort(), PATIENCE);
  try {
    const answer = await fetch(`${settings.backend}/rest/v1/rpc/${name}`, {
      method: 'POST',
      headers: {
        apikey: settings.key,
        authorization: `Bearer ${settings.key}`,
        'content-type': 'application/json',
      },
      body: JSON.stringify(args),
      signal: waiting.signal,
    });
    const body: unknown = await answer.json();
    if (!answer.ok) throw body;
    return body as Answers[Name];
  } finally {
    clearTimeout(timer);
  }
}
