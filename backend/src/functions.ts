/*
 * Answers a call to `/<name>/…` with the handler of that name. One route checks the name, works
 * out the caller, turns strangers away unless the settings open the function, and then hands the
 * raw request to the handler. What handlers share (settings, an admin client, a way to send mail)
 * is built once; the user id is added for each request.
 */
import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import { Hono } from 'hono';
import ws from 'ws';

import {
  adminClient,
  unlessBlocked,
  type Context,
  type Handler,
} from '../../supabase/functions/_shared/context';

import { callerOf } from './caller';
import { sendMail } from './mail';
import type { Backend, Caller, Keys } from './types';

/** Runs the server functions of `supabase/functions`: each has its work in `handler.ts`, loaded at the first call. */
export function functionRoutes(
  { db, keys, origin, url, mailServer }: Backend,
  folder = path.join(__dirname, '../../supabase'),
): Hono {
  const given: Record<string, string> = {
    SUPABASE_URL: origin,
    PUBLIC_URL: origin,
    SUPABASE_ANON_KEY: keys.publishable,
    SUPABASE_SECRET_KEYS: JSON.stringify({ default: keys.service }),
  };
  // The values of this server win over the environment of the process, so a `SUPABASE_URL` set
  // there changes nothing here.
  const env = (name: string) => given[name] ?? process.env[name];
  const shared: Omit<Context, 'userId'> = {
    env,
    // Handlers read `origin` as `SUPABASE_URL`, but the admin client gets `url` under that name.
    admin: () =>
      adminClient((name) => (name === 'SUPABASE_URL' ? url : env(name)), { transport: ws as never }),
    sendMail:
      mailServer ??
      (async ({ unsubscribe, ...mail }) => {
        await sendMail(db, { ...mail, link: unsubscribe });
        return true;
      }),
  };
  const app = new Hono();

  app.all('/:name/*', async (c) => {
    const name = c.req.param('name');
    const file = path.join(folder, 'functions', name, 'handler.ts');
    // The pattern keeps `..` and `_shared` out of the path that is loaded below.
    if (!/^[a-z][a-z0-9-]*$/.test(name) || !existsSync(file)) {
      return c.json({ code: 'NOT_FOUND', message: 'Requested function was not found' }, 404);
    }
    const caller = callerIn(c.req.raw.headers, keys);
    if (caller.role === 'anon' && !(await isOpen(name, folder)))
      return c.json({ code: 401, message: 'Invalid JWT' }, 401);

    // eslint-disable-next-line @typescript-eslint/no-require-imports -- the sandbox of the tests has no import()
    const { handler } = require(file) as { handler: Handler };
    // Strangers and the service carry no `sub`, so they go in as null.
    const userId = await unlessBlocked(shared.admin(), caller.claims.sub ?? null);
    return handler(c.req.raw, { ...shared, userId });
  });

  app.onError((error, c) => {
    console.error(error);
    return c.json({ code: 'WORKER_ERROR', message: 'Function exited due to an error' }, 500);
  });
  return app;
}

/** Open functions are called without any key too. */
function callerIn(headers: Headers, keys: Keys): Caller {
  try {
    return callerOf(headers, keys);
  } catch {
    // An expired token counts as no key: open functions still run, the others answer 401.
    return { role: 'anon', claims: { role: 'anon' } };
  }
}

/** `verify_jwt = false` in a function's settings opens it to callers who are not signed in. */
async function isOpen(name: string, folder: string): Promise<boolean> {
  // Without settings no function is open.
  const settings = await readFile(path.join(folder, 'config.toml'), 'utf8').catch(() => '');
  // Each part starts behind its `[`, as in `functions.clean-up]`; the closing bracket keeps
  // `clean` from matching it.
  const section = settings.split(/^\[/m).find((part) => part.startsWith(`functions.${name}]`));
  return /^verify_jwt\s*=\s*false/m.test(section ?? '');
}
