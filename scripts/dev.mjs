// npm run dev: the app with live reload, against the backend of `npm start`, which is started if it isn't running.
import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

import { checkDatabase } from './checks.mjs';
import { copyVendor, install, port, root, startNode } from './setup.mjs';

install();
copyVendor();
const backend = `http://localhost:${port}`;
/**
 * Any response counts, even one with an error status: fetch rejects only when no response comes.
 */
const answers = () => fetch(`${backend}/auth/v1/health`).catch(() => null);

if (!(await answers())) {
  await checkDatabase();
  const server = startNode(['--import', 'tsx', 'backend/src/main.ts']);
  // Asks again every 200 ms. exitCode stays null while the backend runs; once it has ended, this
  // command ends with the same code instead of waiting forever.
  while (!(await answers())) {
    if (server.exitCode !== null) process.exit(server.exitCode);
    await wait(200);
  }
}
const folder = resolve(root, process.env.VELMORA_DATA || 'backend/data');
/**
 * Read after the wait above, when the backend has answered.
 */
const { publishable } = JSON.parse(readFileSync(resolve(folder, 'keys.json'), 'utf8'));
console.log(`\nThe mailbox is at ${backend}/_local/mail, the app at the address below.\n`);
// The app takes the port after the backend's, 4611 beside 4610. Its end ends this command, and
// with it a backend started here.
startNode(['node_modules/expo/bin/cli', 'start', '--web', '--port', String(port + 1)], {
  EXPO_PUBLIC_BACKEND_URL: backend,
  EXPO_PUBLIC_BACKEND_KEY: publishable,
}).on('exit', (code) => process.exit(code ?? 0));
