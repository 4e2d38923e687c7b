import { Directory, File, Paths } from 'expo-file-system';

/** Pictures of the client pages, kept on this device under names of their own. */

/** Keeps a picture given as Base64. */
export async function cachePut(key: string, base64: string): Promise<void> {
  fileOf(key).write(base64, { encoding: 'base64' });
}

/** An address that shows it; null when it is not there. */
export async function cacheGet(key: string): Promise<string | null> {
  const file = fileOf(key);
  return file.exists ? file.uri : null;
}

export async function cacheBytes(key: string): Promise<Uint8Array<ArrayBuffer> | null> {
  const file = fileOf(key);
  return file.exists ? file.bytes() : null;
}

/** The same as `cacheGet`, for a picture of the web, which is fetched the first time. */
export async function cacheFetch(key: string, url: string): Promise<string | null> {
  const file = fileOf(key);
  if (!file.exists) {
    const answer = await fetch(url);
    if (!answer.ok) return null;
    // Whole or not at all: half a picture would be taken for a good one from now on.
    file.write(new Uint8Array(await answer.arrayBuffer()));
  }
  return file.uri;
}

function fileOf(key: string): File {
  const folder = new Directory(Paths.document, 'branding');
  folder.create({ intermediates: true, idempotent: true });
  return new File(folder, key.replace(/[^\w-]/g, '_'));
}
