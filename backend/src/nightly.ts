import type { Hono } from 'hono';

import type { Db } from './types';

const MINUTE = 60_000;

/** Tidies up a minute after the start and then once a day, as the hosted schedule does. Gives what ends it. */
export function everyNight(db: Db, functions: Hono): () => void {
  const tidy = async () => {
    // Only this makes room in the log of the embedded database. A server does it by itself, and may refuse.
    await db.query('checkpoint').catch(() => undefined);
    await db.query('select private.nightly()');
    await functions.request('/clean-up/');
  };
  const run = () => void tidy().catch(console.error);
  const first = setTimeout(run, MINUTE);
  const others = setInterval(run, 24 * 60 * MINUTE);
  return () => {
    clearTimeout(first);
    clearInterval(others);
  };
}
