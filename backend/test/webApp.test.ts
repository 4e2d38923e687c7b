/*
 * Builds a small app folder on disk, serves it through Hono without opening a port, and checks the
 * pages, headers and files that come back. The page handler gets the folder, a backend reduced to
 * its key and origin, and a function that supplies the details of a public page. Most tests ask
 * through one shared app; others call the head builder or the site routes directly. The folder is
 * made when the module loads and removed after the last test.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { Hono } from 'hono';

import { withHead } from '../../supabase/functions/_shared/pageHead';
import { siteRoutes } from '../src/site';
import type { Backend } from '../src/types';
import { webApp } from '../src/webApp';

const folder = mkdtempSync(path.join(tmpdir(), 'velmora-dist-'));
const dist = path.join(folder, 'dist');
mkdirSync(path.join(dist, '_expo/static'), { recursive: true });
writeFileSync(
  path.join(dist, 'index.html'),
  '<html><title>Velmora</title><script src="/app.js"></script></html>',
);
writeFileSync(path.join(dist, '_expo/static/app-1.js'), 'run();'.repeat(1000));
// Lies beside the served folder, one level up, where the last cases try to reach it.
writeFileSync(path.join(folder, 'keys.json'), 'secret');
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * A key that holds a closing script tag would end the inline script early if it were written out
 * as it is.
 */
const backend = { keys: { publishable: '</script>' }, origin: 'http://localhost:4610' } as Backend;
const ask = async () => ({ professional: 'Studio <Ana>', photo: '/foto' });
const app = new Hono().get('*', webApp(dist, backend, ask));
const get = (address: string, headers = {}, from = app) =>
  from.request(address, { headers: { host: 'localhost:4610', ...headers } });

test('screens and public pages get the one page, which knows its backend before its scripts run', async () => {
  // The settings script has to stand directly before the app script, which reads them when it
  // runs.
  const page = await (await get('/agendar/ana')).text();
  expect(page).toMatch(
    /^<html><title>.*<script>window\.velmora=(.*)<\/script><script src="\/app\.js"><\/script><\/html>$/,
  );
  // The match stops at the first closing tag, so parsing succeeds only if the one inside the key
  // was escaped.
  const settings = JSON.parse(/velmora=(.*?)<\/script>/.exec(page)![1]!);
  expect(settings).toEqual({
    backend: 'http://localhost:4610',
    key: '</script>',
    public: 'http://localhost:4610',
  });
  // A foreign name in the request must not lead the app elsewhere.
  expect(await (await get('/', { host: 'evil.example' })).text()).toContain(
    '"backend":"http://localhost:4610"',
  );
  // A proxy asks by a name of this machine, which is not that of the phone.
  const town = new Hono().get('*', webApp(dist, { ...backend, origin: 'https://velmora.example' }, ask));
  expect(await (await get('/', {}, town)).text()).toContain('"backend":"https://velmora.example"');
});

test('a link shown in a chat says whose page it is, and search engines leave personal ones out', async () => {
  const page = await (await get('/agendar/ana')).text();
  expect(page).toContain('<title>Agendar com Studio &lt;Ana&gt; · Velmora</title>');
  expect(page).toContain('<meta property="og:title" content="Studio &lt;Ana&gt;" />');
  expect(page).toContain('<meta property="og:image" content="http://localhost:4610/foto" />');
  expect(page).toContain('<meta name="robots" content="noindex" />');
  expect(await (await get('/catalogo/ana')).text()).not.toContain('noindex');
  expect(await (await get('/clientes')).text()).toContain('<title>Velmora</title><script>');
});

// A path is resolved against the backend, a full address is kept, and one that cannot be parsed
// leaves the image tag out.
test.each([
  ['/functions/v1/picture/ana', 'content="https://backend.example/functions/v1/picture/ana"'],
  ['https://photos.example/a.jpg', 'content="https://photos.example/a.jpg"'],
  ['http://[', null],
])('a link shows the photo %s from where it is, or none', async (photo, shown) => {
  const page = await withHead('<title></title>', '/o/1', 'https://backend.example', async () => ({ photo }));
  expect(/og:image" (content="[^"]*")/.exec(page)?.[1] ?? null).toBe(shown);
});

// The same booking page may be kept or not depending on its query: with demo=1 it is treated like
// a screen of the app.
test.each([
  ['/clientes', 'no-store'],
  ['/agendar/ana', 'no-cache'],
  ['/agendar/ana?demo=1', 'no-store'],
])('a browser that is left keeps the pages of clients as they stand, not the app: %s', async (page, kept) => {
  expect((await get(page)).headers.get('cache-control')).toBe(kept);
});

test('files are sent small and kept by the browser', async () => {
  const file = await get('/_expo/static/app-1.js', { 'accept-encoding': 'gzip, br' });
  expect(file.headers.get('cache-control')).toContain('immutable');
  // The file has 6000 bytes of repeated text. The body is not unpacked here, so a size below 200
  // proves that it was sent compressed.
  expect((await file.arrayBuffer()).byteLength).toBeLessThan(200);
  expect(await (await get('/_expo/static/app-1.js')).text()).toContain('run();run();');
  // The tag came with the compressed answer, yet it also holds for a request that names no
  // encoding.
  expect((await get('/_expo/static/app-1.js', { 'if-none-match': file.headers.get('etag') })).status).toBe(
    304,
  );
});

test('a page that whoever runs the server has written comes before the stand-in', async () => {
  // Only this page is written to the folder, so the other address falls back to the built-in text.
  writeFileSync(path.join(dist, 'privacidade.html'), 'Seus dados ficam em Feira de Santana.');
  const site = siteRoutes(dist);
  expect(await (await site.request('/privacidade')).text()).toBe('Seus dados ficam em Feira de Santana.');
  expect(await (await site.request('/seguranca')).text()).toContain('quem cuida do servidor');
});

// The encoded slash keeps the dots from being folded away when the address is parsed, so they
// reach the handler. The last case is a broken percent sequence, which must end in 404 and not in
// an exception. A missing script is not answered with the app page, as a screen would be.
test.each(['/_sitemap', '/missing.js', '/..%2fkeys.json', '/%2e%2e%2fkeys.json', '/%.js'])(
  '%s is not found',
  async (address) => {
    expect((await get(address)).status).toBe(404);
  },
);
