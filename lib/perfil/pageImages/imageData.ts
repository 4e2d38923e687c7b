import { toDataUri } from '@/lib/data/media/dataUri';
import { cacheBytes, cacheFetch } from '@/native/pictureCache';

import { sniffMime } from '../pagePicture';
import type { StyleImage } from '../pageStyle';

import { urlKey } from './useStyleImage';

/** A picture written out, for a document that loads nothing. Null while it can't be had. */
export async function imageData(image: StyleImage): Promise<string | null> {
  if (image.url?.startsWith('data:')) return image.url;
  const bytes = await bytesOf(image).catch(() => null);
  return bytes && toDataUri({ bytes, type: sniffMime(bytes) });
}

async function bytesOf({ local, url, path }: StyleImage): Promise<Uint8Array<ArrayBuffer> | null> {
  const own = local && (await cacheBytes(local));
  if (own || !url) return own || null;
  const key = urlKey(path ?? url);
  await cacheFetch(key, url);
  // A browser keeps what it fetched under its address.
  const kept = await cacheBytes(key);
  if (kept) return kept;
  const answer = await fetch(url);
  return answer.ok ? new Uint8Array(await answer.arrayBuffer()) : null;
}
