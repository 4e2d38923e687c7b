import type { MiddlewareHandler } from 'hono';

/** As a browser on this machine names it. No other site has these names. */
const isThisMachine = (host: string) => /^(localhost|127\.0\.0\.1)(:\d+)?$/.test(host);

/**
 * Others reach the server at `origin`, through a proxy on this machine. It asks as somebody at this machine would: there
 * only `origin` counts, and no name in a request.
 */
export const isForOthers = (origin: string) => !isThisMachine(new URL(origin).host);

/** The address of the server for whoever asks by this name: a request may hold any. */
export const originFor = (host: string, origin: string) =>
  isThisMachine(host) && !isForOthers(origin) ? `http://${host}` : origin;

/**
 * For what only the person at this machine may see. Any site can point a name of its own at this address and would then
 * read it like its own pages: so it has to be asked for by a name that no other site has. Where others reach the server,
 * only an address with the key opens it.
 */
export function ownHostOnly(origin: string, key?: string): MiddlewareHandler {
  return async (c, next) => {
    const host = c.req.header('host') ?? '';
    const isOpen = isForOthers(origin)
      ? key !== undefined && c.req.query('key') === key
      : host === new URL(originFor(host, origin)).host;
    if (!isOpen)
      return c.text('Only for whoever runs this server, at the address that its start prints.', 403);
    await next();
  };
}
