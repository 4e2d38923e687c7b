/*
 * Puts a proxy before a test server and gives back its address, together with the means to stop
 * it. With NGINX_PATH set this is nginx with lines of the readme, their port 4610 replaced by that
 * of the target; otherwise it is a small Node server that streams both bodies through.
 */
import { createServer, request } from 'node:http';
import type { AddressInfo } from 'node:net';

import { linesOfReadme, startNginx } from './nginx';

export interface Proxy {
  url: string;
  stop(): Promise<void>;
}

/** Stands before a server as on the machine of a town: nginx where there is one, else what asks as it does. */
export async function startProxy(target: string): Promise<Proxy> {
  const { host, port } = new URL(target);
  if (process.env.NGINX_PATH) return startNginx(linesOfReadme('X-Forwarded-For').replaceAll('4610', port));

  const proxy = createServer((asked, answer) => {
    // What the caller sent in this header stays in front and the address of the socket comes last;
    // `filter` drops a header that was not sent.
    const seen = [asked.headers['x-forwarded-for'], asked.socket.remoteAddress].flat().filter(Boolean);
    const headers = { ...asked.headers, host, 'x-forwarded-for': seen.join(', ') };
    asked.pipe(
      request(target, { path: asked.url, method: asked.method, headers }, (got) => {
        answer.writeHead(got.statusCode!, got.headers);
        got.pipe(answer);
      }),
    );
  });
  await new Promise<void>((resolve) => proxy.listen(0, '127.0.0.1', resolve));
  return {
    url: `http://127.0.0.1:${(proxy.address() as AddressInfo).port}`,
    async stop() {
      // `close` only stops new connections, so the open ones are cut first and none holds the
      // server up.
      proxy.closeAllConnections();
      proxy.close();
    },
  };
}
