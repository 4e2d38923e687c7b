import type { MiddlewareHandler } from 'hono';

import type { Backend } from './types';

/**
 * For what only the person at this machine may see. Any site can point a name of its own at this address and would then
 * read it like its own pages: so it has to be asked for by a name that no other site has.
 */
export function ownHostOnly({ origin }: Pick<Backend, 'origin'>): MiddlewareHandler {
  return async (c, next) => {
    const host = c.req.header('host') ?? '';
    if (!/^(localhost|[\d.]+)(:\d+)?$/.test(host) && host !== new URL(origin).host) {
      return c.text(`Open this at ${origin}`, 403);
    }
    await next();
  };
}
