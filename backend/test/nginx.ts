/*
 * Lets tests run a real nginx with the very lines that the README recommends. linesOfReadme picks
 * a block of them by a word, and startNginx wraps it into a whole configuration in a temporary
 * folder, waits until the port answers and gives back the address with a way to stop it.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { connect, createServer, type AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

import type { Proxy } from './proxy';

/** The lines for nginx in the README that hold a certain word. */
export function linesOfReadme(word: string): string {
  const readme = readFileSync(path.join(__dirname, '../../README.md'), 'utf8');
  // The dot also matches line ends here, and the lazy match stops at the first closing fence, so
  // each block stays separate.
  const blocks = [...readme.matchAll(/^```nginx\n(.*?)^```/gms)].map(([, lines]) => lines!);
  return blocks.find((lines) => lines.includes(word))!;
}

/** Runs the program that NGINX_PATH names, set up as Debian does it, with these lines for its one site. */
export async function startNginx(lines: string): Promise<Proxy> {
  const folder = mkdtempSync(path.join(tmpdir(), 'velmora-nginx-'));
  const port = await freePort();
  const file = path.join(folder, 'nginx.conf');
  // With daemon off, nginx stays the process that was spawned, so that stop can end it and wait
  // for its exit. Under root, the workers would otherwise run as another user, who may not be able
  // to read the files.
  writeFileSync(
    file,
    `${process.getuid?.() === 0 ? 'user root;' : ''}
    daemon off; pid ${folder}/pid; error_log stderr;
    events {}
    http {
      include /etc/nginx/mime.types; default_type application/octet-stream;
      gzip on; access_log off; client_body_temp_path ${folder}/body; proxy_temp_path ${folder}/proxy;
      server { listen 127.0.0.1:${port}; ${lines} }
    }`,
  );
  const nginx = spawn(process.env.NGINX_PATH!, ['-c', file, '-e', 'stderr'], {
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  // Made before the wait, so that an exit is noticed whenever it comes.
  const ended = once(nginx, 'exit');
  while (!(await answers(port))) {
    if (nginx.exitCode !== null) throw new Error('nginx does not start with these lines');
    await wait(50);
  }
  return {
    url: `http://127.0.0.1:${port}`,
    async stop() {
      nginx.kill();
      await ended;
      rmSync(folder, { recursive: true });
    },
  };
}

const answers = (port: number) =>
  new Promise<boolean>((resolve) => {
    // A connection is enough of an answer, and it is closed at once.
    const socket = connect(port, '127.0.0.1', () => resolve(socket.end() && true));
    socket.on('error', () => resolve(false));
  });

async function freePort(): Promise<number> {
  // Port 0 lets the system choose. The probe has to be closed completely before nginx can listen
  // there.
  const probe = createServer().listen(0, '127.0.0.1');
  await once(probe, 'listening');
  const { port } = probe.address() as AddressInfo;
  probe.close();
  await once(probe, 'close');
  return port;
}
