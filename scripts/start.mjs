// npm start: the app, its public pages and its backend at one address.
import { createServer } from 'node:net';

import { build, install, port, startNode, stop } from './setup.mjs';

await canListen().catch(({ code }) =>
  stop(
    code === 'EADDRINUSE'
      ? `Port ${port} is taken. Choose another: PORT=${port + 1} npm start`
      : `PORT=${process.env.PORT} can't be used (${code}). Choose a number from 1024 to 65535.`,
  ),
);
install();
build();
startNode(['--import', 'tsx', 'backend/src/main.ts']).on('exit', (code) => process.exit(code ?? 0));

/** Asked before the build, which takes a minute. */
function canListen() {
  return new Promise((done, fail) => {
    const probe = createServer()
      .once('error', fail)
      .listen(port, '127.0.0.1', () => probe.close(done));
  });
}
