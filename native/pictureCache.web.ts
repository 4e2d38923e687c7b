const open = () => caches.open('branding');
const addressOf = (key: string) => `/branding/${encodeURIComponent(key)}`;

/** One address for each picture: the browser keeps what has one in its memory. */
const shown = new Map<string, string>();

export async function cachePut(key: string, base64: string): Promise<void> {
  const bytes = await fetch(`data:image/jpeg;base64,${base64}`);
  await (await open()).put(addressOf(key), bytes);
}

export async function cacheGet(key: string): Promise<string | null> {
  const known = shown.get(key);
  if (known) return known;
  const kept = await (await open()).match(addressOf(key));
  if (!kept) return null;
  const url = URL.createObjectURL(await kept.blob());
  shown.set(key, url);
  return url;
}

export async function cacheBytes(key: string): Promise<Uint8Array<ArrayBuffer> | null> {
  const kept = await (await open()).match(addressOf(key));
  return kept ? new Uint8Array(await kept.arrayBuffer()) : null;
}

/** The browser keeps by itself what it fetched. */
export const cacheFetch = async (_key: string, url: string): Promise<string> => url;
