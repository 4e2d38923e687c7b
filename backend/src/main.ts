import path from 'node:path';

import { startServer } from './server';

const root = path.resolve(__dirname, '../..');
const env = process.env;

startServer({
  port: Number(env.PORT || 4610),
  folder: path.resolve(root, env.VELMORA_DATA || 'backend/data'),
  databaseUrl: env.DATABASE_URL || undefined,
  publicUrl: env.PUBLIC_URL?.replace(/\/$/, '') || undefined,
  dist: path.resolve(root, env.VELMORA_DIST || 'dist'),
}).then(
  (server) => {
    console.log(`Velmora runs at ${server.url}`);
    const stop = () => void server.close().then(() => process.exit(0));
    process.once('SIGTERM', stop).once('SIGINT', stop);
  },
  (error: Error) => {
    console.error(error.message);
    process.exit(1);
  },
);
