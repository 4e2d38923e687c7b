/** The most UTF-8 bytes in one stored piece: the phone's safe refuses much more. */
export const MAX_CHUNK_BYTES = 1500;

export interface TextStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  del(key: string): Promise<void>;
}

/**
 * Keeps long texts in a store of short ones. The pieces of a new version are written first and the pointer moves
 * last, so that a reader, or a start after a crash, finds the whole old value or the whole new one.
 */
export function chunkedStore(store: TextStore): TextStore {
  return {
    async get(key) {
      const name = baseName(key);
      const layout = await resolve(store, name);
      if (!layout) return null;
      let value = '';
      for (const chunk of layout.chunks) {
        const part = await store.get(chunk);
        if (part === null) return null;
        value += part;
      }
      return value;
    },

    async set(key, value) {
      const name = baseName(key);
      const previous = await resolve(store, name).catch(() => null);
      const version = newVersion();
      const parts = splitBytes(value);
      const written: string[] = [];
      try {
        for (const [index, part] of parts.entries()) {
          written.push(`${name}.${version}.${index}`);
          await store.set(`${name}.${version}.${index}`, part);
        }
      } catch (error) {
        await remove(store, written);
        throw error;
      }
      await store.set(`${name}.p`, `${version}:${parts.length}`);
      await remove(store, previous?.chunks ?? []);
      if (previous?.old) await remove(store, [`${name}.n`]);
    },

    async del(key) {
      const name = baseName(key);
      const layout = await resolve(store, name).catch(() => null);
      await remove(store, [`${name}.p`, `${name}.n`, ...(layout?.chunks ?? [])]);
    },
  };
}

/** Cuts a text into pieces of at most `max` UTF-8 bytes, never inside a character. */
export function splitBytes(text: string, max = MAX_CHUNK_BYTES): string[] {
  const parts: string[] = [];
  let part = '';
  let size = 0;
  for (const character of text) {
    const bytes = byteLength(character.codePointAt(0) ?? 0);
    if (size + bytes > max && part !== '') {
      parts.push(part);
      part = '';
      size = 0;
    }
    part += character;
    size += bytes;
  }
  return [...parts, part];
}

interface Layout {
  chunks: string[];
  /** Written by an earlier build: a plain count instead of a versioned pointer. */
  old: boolean;
}

async function resolve(store: TextStore, name: string): Promise<Layout | null> {
  const [version, count] = ((await store.get(`${name}.p`)) ?? '').split(':');
  if (version && Number(count) > 0) return { chunks: names(`${name}.${version}`, Number(count)), old: false };
  const oldCount = Number(await store.get(`${name}.n`));
  return oldCount > 0 ? { chunks: names(name, oldCount), old: true } : null;
}

const names = (base: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${base}.${index}`);
const baseName = (key: string) => key.replace(/[^A-Za-z0-9._-]/g, '_');

const newVersion = () =>
  Date.now().toString(36) +
  Array.from({ length: 3 }, () => Math.floor(Math.random() * 36).toString(36)).join('');

function byteLength(code: number): number {
  if (code < 0x80) return 1;
  if (code < 0x800) return 2;
  return code < 0x10000 ? 3 : 4;
}

/** Left-over pieces do no harm, so a failure is none. */
async function remove(store: TextStore, keys: string[]): Promise<void> {
  for (const key of keys) await store.del(key).catch(() => undefined);
}
