import path from 'node:path';

import { startServer } from './server';

const root = path.resolve(__dirname, '../..');
const env = process.env;

startServer({
  port: Number(env.PORT || 4610),
  folder: path.resolve(root, env.VELMORA_DATA || 'backend/data'),
  databaseUrl: env.DATABASE_URL || undefined,
  publicUrl: env.PUBLIC_URL?.replace(/\/$/, '') || undefined,
  admin: env.VELMORA_ADMIN || undefined,
  dist: path.resolve(root, env.VELMORA_DIST || 'dist'),
}).then(
  (server) => {
    console.log(`Velmora runs at ${server.url}`);
    // Ctrl+C reaches this process twice: from the terminal, and from the command that started it.
    let closing: Promise<never> | undefined;
    const stop = () => void (closing ??= server.close().then(() => process.exit(0)));
    process.on('SIGTERM', stop).on('SIGINT', stop);
  },
  (error: Error) => {
    console.error(error.message);
    process.exit(1);
  },
);
