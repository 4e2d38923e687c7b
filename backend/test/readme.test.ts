/*
 * Runs nginx with the lines that the readme gives and checks what comes through; without
 * NGINX_PATH both groups are skipped. The first group sends a large upload and a socket to a
 * started backend. The second serves a made-up site folder and forwards the rest to a small server
 * that echoes the address it was asked for, so the echo shows how nginx rewrote it.
 */
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';

import ws from 'ws';

import { CLIENT_PAGES } from '../../supabase/functions/_shared/clientPages';

import { startBackend, type TestBackend } from './backend';
import { linesOfReadme, startNginx } from './nginx';
import type { Proxy } from './proxy';

/** `node scripts/nginx.mjs` runs these with it. */
const withNginx = process.env.NGINX_PATH ? describe : describe.skip;

withNginx('the lines for a town', () => {
  let town: TestBackend;
  beforeAll(async () => {
    town = await startBackend({ publicUrl: 'https://velmora.example' });
  });
  afterAll(() => town.stop());

  test('let large files through', async () => {
    const { id, client } = await town.newUser();
    // Nginx refuses bodies over 1 MB unless it is told otherwise, so nine million bytes pass only
    // where that limit is raised.
    const backup = new Blob([new Uint8Array(9_000_000)], { type: 'application/json' });
    expect((await client.storage.from('backups').upload(`${id}/a.json`, backup)).error).toBeNull();
  });

  test('let the change feed through', async () => {
    const feed = new ws(`${town.url.replace('http', 'ws')}/realtime/v1/websocket?apikey=${town.key}`);
    // `once` rejects if the socket reports an error first, so a refused upgrade fails at once
    // instead of running into the time limit.
    await once(feed, 'open');
    feed.terminate();
  });
});

withNginx('the lines for a hosted backend', () => {
  // The folder is filled while the tests are collected, so the files are there before `beforeAll`
  // starts nginx on them.
  const dist = mkdtempSync(path.join(tmpdir(), 'velmora-site-'));
  const files = ['_expo/static/a.js', 'vendor/pdf/worker.js', 'index.html', 'privacidade.html'];
  for (const name of files) {
    mkdirSync(path.dirname(path.join(dist, name)), { recursive: true });
    // Each file repeats its own name: the start of a body tells which file was served, and the
    // length makes it worth compressing.
    writeFileSync(path.join(dist, name), `${name} `.repeat(1000));
  }
  // Stands for the backend: says what it was asked for, as text.
  const backend = createServer((asked, answer) => {
    if (asked.url!.endsWith('/broken')) answer.statusCode = 500;
    answer.setHeader('content-type', 'text/plain').end(`backend ${asked.url}`);
  });
  let nginx: Proxy;
  beforeAll(async () => {
    await new Promise<void>((resolve) => backend.listen(0, '127.0.0.1', resolve));
    const address = `http://127.0.0.1:${(backend.address() as AddressInfo).port}`;
    const lines = linesOfReadme('supabase').replaceAll('https://….supabase.co', address);
    nginx = await startNginx(lines.replace('/srv/velmora/dist', dist));
  });
  afterAll(async () => {
    await nginx.stop();
    backend.close();
    rmSync(dist, { recursive: true });
  });

  const WEEKS = 'public, max-age=31536000, immutable';
  // A null in the last column means that no cache-control header is sent, as the backend here sets
  // none. In the last row the backend answers 500, and the visitor still gets the page of the app
  // with status 200.
  test.each([
    ['/', 'index.html', 'no-store'],
    ['/clientes/123', 'index.html', 'no-store'],
    ['/privacidade', 'privacidade.html', 'no-cache'],
    ['/_expo/static/a.js', '_expo/static/a.js', WEEKS],
    [
      '/vendor/pdf/worker.js',
      'vendor/pdf/worker.js',
      'public, max-age=86400, stale-while-revalidate=31536000',
    ],
    ['/m/ana.webmanifest', 'backend /functions/v1/manifest/ana.webmanifest', null],
    ['/agenda.ics?t=1', 'backend /functions/v1/calendar?t=1', null],
    ['/agendar/broken', 'index.html', 'no-store'],
  ])('%s is %s', async (address, text, kept) => {
    const answer = await fetch(nginx.url + address);
    expect(answer.status).toBe(200);
    expect((await answer.text()).startsWith(text)).toBe(true);
    expect(answer.headers.get('cache-control')).toBe(kept);
  });

  test('scripts are sent small', async () => {
    const { headers } = await fetch(`${nginx.url}/_expo/static/a.js`, {
      headers: { 'accept-encoding': 'gzip' },
    });
    expect(headers.get('content-encoding')).toBe('gzip');
  });

  test('each page for clients comes from the backend, as a page', async () => {
    // The names come from the list that the backend shares, so a page added there without a
    // matching line in the readme fails here.
    for (const name of Object.keys(CLIENT_PAGES)) {
      const answer = await fetch(`${nginx.url}/${name}/ana?a=1`);
      expect(await answer.text()).toBe(`backend /functions/v1/page/${name}/ana?a=1`);
      // The backend above says `text/plain`, so this type can only have been set by nginx.
      expect(answer.headers.get('content-type')).toBe('text/html; charset=utf-8');
    }
  });
});
