import { isIPv6 } from 'node:net';

import type { MiddlewareHandler } from 'hono';

import { Refusal } from './refusal';

/** As hosted: so many tries of a kind from one address, within so many milliseconds. */
const MOST = 30;
const WITHIN = 5 * 60_000;

/** Keeps a stranger from trying one password or code after the other. */
export function limitTries(): MiddlewareHandler {
  const counts = new Map<string, { since: number; tries: number }>();
  return async (c, next) => {
    // Every phone renews its login once an hour, and those of a mobile network share addresses.
    if (c.req.query('grant_type') === 'refresh_token') return next();
    const now = Date.now();
    // The oldest come first.
    for (const [key, { since }] of counts) {
      if (since > now - WITHIN) break;
      counts.delete(key);
    }
    const key = `${c.req.path} ${connectionOf(c.req.header('cf-connecting-ip') ?? '')}`;
    const count = counts.get(key) ?? { since: now, tries: 0 };
    counts.set(key, count);
    count.tries += 1;
    if (count.tries > MOST) throw new Refusal('over_request_rate_limit');
    await next();
  };
}

/** One connection has up to a whole /56 of IPv6 addresses. */
export function connectionOf(address: string): string {
  if (!isIPv6(address)) return address;
  const [start = [], end] = address.split('::').map((part) => part.split(':'));
  const groups = end ? [...start, ...Array<string>(8 - start.length - end.length).fill(''), ...end] : start;
  return groups
    .map((group) => group.padStart(4, '0'))
    .join('')
    .slice(0, 14);
}
