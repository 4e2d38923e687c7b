import type { HonoRequest } from 'hono';

import type { StoredFile } from './objects';
import { refuse } from './refusal';

/** The file that an upload carries: the body itself, or the one file of a form. */
export async function receivedFile(request: HonoRequest): Promise<StoredFile> {
  const type = request.header('content-type') ?? 'application/octet-stream';
  if (!type.startsWith('multipart/form-data')) {
    const bytes = new Uint8Array(await request.arrayBuffer());
    return { bytes, type, cache: request.header('cache-control') ?? 'no-cache' };
  }
  const form = await request.parseBody();
  const file = Object.values(form).find((value) => value instanceof File);
  if (!file) return refuse(400, 'The form has no file');
  const bytes = new Uint8Array(await file.arrayBuffer());
  return { bytes, type: file.type, cache: `max-age=${form.cacheControl ?? 3600}` };
}

/** Files come from users, and this address also serves the app: what a browser might run is only ever downloaded. */
export function sentFile(file: StoredFile | null): Response {
  if (!file) return refuse(404, 'Object not found');
  const harmless = /^(image\/(?!svg)[\w.+-]+|audio\/[\w.+-]+|application\/pdf)$/.test(file.type);
  return new Response(file.bytes, {
    headers: {
      'content-type': file.type,
      'content-disposition': harmless ? 'inline' : 'attachment',
      'x-content-type-options': 'nosniff',
      'cache-control': file.cache,
    },
  });
}
