// What would keep the server from starting, told in a sentence before the build, which takes a minute.
import { accessSync, constants, mkdirSync } from 'node:fs';
import { createServer } from 'node:net';
import { join, resolve } from 'node:path';

import { port, root, stop } from './setup.mjs';

const { env } = process;

export async function checkPlace() {
  const { PUBLIC_URL = '', SMTP_HOST, SMTP_SENDER } = env;
  if (PUBLIC_URL && !/^(https:\/\/|http:\/\/(localhost|127\.0\.0\.1)(:|\/|$))/.test(PUBLIC_URL))
    stop(`PUBLIC_URL=${PUBLIC_URL} has to begin with https://, or no phone opens its data there.`);
  if (SMTP_HOST && !SMTP_SENDER) stop('SMTP_SENDER is missing: the address from which mails come.');
  // Both kinds of failure arrive here with a code: a taken port as an error event, and a number
  // such as 70000 as an exception from listen, which the promise turns into a rejection.
  await canListen().catch(({ code }) =>
    stop(
      code === 'EADDRINUSE'
        ? `Port ${port} is taken. Choose another: PORT=${port + 1} npm start`
        : `PORT=${env.PORT} can't be used (${code}). Choose a number from 1024 to 65535.`,
    ),
  );
  if (!env.DATABASE_URL && /[#%?]/.test(root))
    stop(`The embedded database can't open ${root}: move Velmora to a path without #, % and ?.`);
  // The empty name stands for the root itself. Folders that don't exist yet are created by the
  // check.
  for (const folder of ['', 'node_modules', 'public', 'dist'])
    checkWritable(join(root, folder), 'Move Velmora to a folder of your own.');
  // resolve keeps an absolute VELMORA_DATA as it is and places a relative one below the root.
  checkWritable(
    resolve(root, env.VELMORA_DATA || 'backend/data'),
    'Choose another for the data: VELMORA_DATA=~/velmora npm start',
  );
}

/** Asked with the driver of the server, so once the packages are there. */
export async function checkDatabase() {
  if (!env.DATABASE_URL) return;
  // Imported here and not at the top, or this module couldn't load before the packages are
  // installed.
  const { default: pg } = await import('pg');
  try {
    const client = new pg.Client({ connectionString: env.DATABASE_URL, connectionTimeoutMillis: 5000 });
    await client.connect();
    await client.end();
  } catch (error) {
    stop(`The database of DATABASE_URL can't be opened: ${error.message || error.code}.`);
  }
}

function canListen() {
  return new Promise((done, fail) => {
    // Reports success only after the probe has closed, so that the port is free again for the
    // server.
    const probe = createServer()
      .once('error', fail)
      .listen(port, '127.0.0.1', () => probe.close(done));
  });
}

function checkWritable(folder, advice) {
  try {
    mkdirSync(folder, { recursive: true });
    accessSync(folder, constants.W_OK);
  } catch {
    stop(`Nothing can be written to ${folder}. ${advice}`);
  }
}
