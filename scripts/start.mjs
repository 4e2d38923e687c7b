// npm start: the app, its public pages and its backend at one address.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';

import { build, install, root, stop } from './setup.mjs';

const port = Number(process.env.PORT ?? 4610);
await free(port);
install();
build();
const server = spawn(process.execPath, ['--import', 'tsx', 'backend/src/main.ts'], {
  cwd: root,
  stdio: 'inherit',
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
server.on('exit', (code) => process.exit(code ?? 0));

/** Said before the build, which takes a minute. */
function free(port) {
  return new Promise((done) => {
    const probe = createServer()
      .once('error', () => stop(`Port ${port} is taken. Choose another: PORT=${port + 1} npm start`))
      .listen(port, '127.0.0.1', () => probe.close(done));
  });
}
