// npm run dev: the backend of `npm start`, and the app with live reload beside it.
import { spawn } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { install, root } from './setup.mjs';

install();
const port = process.env.PORT ?? '4610';
const folder = process.env.VELMORA_DATA ?? join(root, 'backend/data');
const server = start(['--import', 'tsx', 'backend/src/main.ts'], { PORT: port });

const backend = `http://localhost:${port}`;
while (!(await fetch(`${backend}/auth/v1/health`).catch(() => null))) {
  if (server.exitCode !== null) process.exit(server.exitCode);
  await new Promise((done) => setTimeout(done, 200));
}
const keys = join(folder, 'keys.json');
const key = existsSync(keys) ? JSON.parse(readFileSync(keys, 'utf8')).publishable : '';
const app = start(['node_modules/expo/bin/cli', 'start', '--web'], {
  EXPO_PUBLIC_BACKEND_URL: backend,
  EXPO_PUBLIC_BACKEND_KEY: key,
});
app.on('exit', (code) => process.exit(code ?? 0));

function start(args, env) {
  const child = spawn(process.execPath, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
  process.on('exit', () => child.kill());
  return child;
}
