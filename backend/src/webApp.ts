import { readFile, stat } from 'node:fs/promises';
import path from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

import type { Context } from 'hono';
import { getMimeType } from 'hono/utils/mime';
import { tryDecodeURIComponent } from 'hono/utils/url';

import { isClientPage } from '../../lib/publico/isClientPage';
import { withHead, type Ask } from '../../supabase/functions/_shared/pageHead';

import { originFor } from './ownHost';
import type { Backend } from './types';

interface File {
  modified: number;
  body: Buffer<ArrayBuffer>;
  zipped?: Buffer<ArrayBuffer>;
}

/**
 * The built web app. Every address that is no file belongs to one of its screens or to a public page; of those `ask`
 * tells whose they are.
 */
export function webApp(dist: string, backend: Backend, ask: Ask) {
  const files = new Map<string, File>();

  return async (c: Context) => {
    const isFile = path.extname(c.req.path) !== '' || c.req.path.startsWith('/_');
    const name = isFile ? path.join(dist, tryDecodeURIComponent(c.req.path)) : path.join(dist, 'index.html');
    const file = name.startsWith(dist + path.sep) ? await open(files, name) : null;
    if (!file) return c.text(isFile ? 'Not found' : `There is no web app in ${dist} yet.`, 404);
    if (!isFile) {
      // Safari keeps a page that is left, with the database open; not one that may not be stored. A client who comes
      // back to a half-made order is to find it.
      c.header('cache-control', isClientPage(new URL(c.req.url)) ? 'no-cache' : 'no-store');
      const origin = originFor(c.req.header('host') ?? '', backend.origin);
      const page = await withHead(file.body.toString(), c.req.path, origin, ask);
      return c.html(introduce(page, origin, backend.keys.publishable));
    }

    const etag = `"${file.modified}"`;
    c.header('etag', etag);
    const folder = /^\/(_expo\/static|assets|vendor)\//.exec(c.req.path)?.[1] ?? '';
    c.header('cache-control', KEPT[folder] ?? 'no-cache');
    if (c.req.header('if-none-match') === etag) return c.body(null, 304);
    c.header('content-type', getMimeType(name) ?? 'application/octet-stream');
    c.header('vary', 'accept-encoding');
    if (!file.zipped || !c.req.header('accept-encoding')?.includes('gzip')) return c.body(file.body);
    c.header('content-encoding', 'gzip');
    return c.body(file.zipped);
  };
}

/** How long browsers keep the files of a folder. */
const KEPT: Record<string, string> = {
  // The names of these change with their content.
  '_expo/static': 'public, max-age=31536000, immutable',
  assets: 'public, max-age=31536000, immutable',
  // What reads PDFs and photos has to work without a connection once it came.
  vendor: 'public, max-age=86400, stale-while-revalidate=31536000',
};

/** From memory, unless the app was built anew. */
async function open(files: Map<string, File>, name: string): Promise<File | null> {
  const stats = await stat(name).catch(() => null);
  if (!stats?.isFile()) return null;
  const known = files.get(name);
  if (known?.modified === stats.mtimeMs) return known;
  const body = await readFile(name);
  const file = {
    modified: stats.mtimeMs,
    body,
    zipped: worthZipping.test(name) ? await zip(body) : undefined,
  };
  files.set(name, file);
  return file;
}

const worthZipping = /\.(m?js|css|html|json|map|svg|wasm|ttf|ico|txt|webmanifest)$/;
const zip = promisify(gzip) as (body: Buffer) => Promise<Buffer<ArrayBuffer>>;

/** Tells the app where its backend is, before its own scripts run. */
function introduce(html: string, origin: string, key: string): string {
  const settings = JSON.stringify({ backend: origin, key, public: origin }).replaceAll('<', '\\u003c');
  return html.replace('<script', () => `<script>window.velmora=${settings}</script><script`);
}
