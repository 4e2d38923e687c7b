/*
 * Reads the settings from the environment, starts the server and prints where it is reached. It
 * then runs until a signal closes it; a failed start prints its reason and ends with code 1.
 */
import { statfs } from 'node:fs/promises';
import path from 'node:path';

import { smtp } from '../../supabase/functions/_shared/mail';

import { mailboxKey } from './mail';
import { isForOthers } from './ownHost';
import { startServer } from './server';

const root = path.resolve(__dirname, '../..');
const env = process.env;
/**
 * An empty variable counts as unset, and a relative folder starts at the root of the repository,
 * not where the command was given.
 */
const folder = path.resolve(root, env.VELMORA_DATA || 'backend/data');

startServer({
  port: Number(env.PORT || 4610),
  folder,
  databaseUrl: env.DATABASE_URL || undefined,
  publicUrl: env.PUBLIC_URL?.replace(/\/$/, '') || undefined,
  mailServer: env.SMTP_HOST ? smtp((name) => env[name]) : undefined,
  admin: env.VELMORA_ADMIN || undefined,
  dist: path.resolve(root, env.VELMORA_DIST || 'dist'),
}).then(
  (server) => {
    console.log(`Velmora runs at ${server.url}`);
    const { origin, keys, mailServer } = server.backend;
    if (isForOthers(origin)) {
      console.log(`Others open it at ${origin}`);
      if (!mailServer)
        console.log(`The codes they ask for are at ${origin}/_local/mail?key=${mailboxKey(keys)}`);
    }
    // Ctrl+C reaches this process twice: from the terminal, and from the command that started it.
    let closing: Promise<never> | undefined;
    // The second signal finds the closing under way and doesn't start another.
    const stop = () => void (closing ??= server.close().then(() => process.exit(0)));
    process.on('SIGTERM', stop).on('SIGINT', stop);
  },
  async (error: Error) => {
    console.error(error.message);
    // The database only says that it gave up.
    const { bavail, bsize } = await statfs(folder).catch(() => ({ bavail: Infinity, bsize: 1 }));
    // Less than 1 MiB: 255 free blocks of 4096 bytes are too few, 256 are enough. If the disk
    // can't be asked, Infinity keeps this quiet.
    if (bavail * bsize < 2 ** 20)
      console.error(`The disk with the data folder ${folder} is full; make room there, and start again.`);
    process.exit(1);
  },
);
