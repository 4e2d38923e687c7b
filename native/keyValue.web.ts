/** In a browser: IndexedDB, read whole into memory before the first screen, so that reads need no waiting. */
const entries = new Map<string, string>();
/** Written since the last reading began, which does not know of it. */
const newer = new Set<string>();
const opened = typeof indexedDB === 'undefined' ? null : open();

export const keyValue = {
  // A browser that keeps nothing still opens the app; each write then says that it failed.
  ready: opened ? opened.then(load).catch(() => undefined) : Promise.resolve(),
  /** Reads anew what another tab may have written. */
  reload: async (): Promise<void> => {
    const db = await opened;
    if (db) await load(db);
  },

  get: (key: string): string | null => entries.get(key) ?? null,
  keys: (): string[] => [...entries.keys()],
  set: (key: string, value: string): Promise<void> => keyValue.write({ [key]: value }),
  remove: (key: string): Promise<void> => keyValue.write({ [key]: null }),

  async write(changes: Record<string, string | null>): Promise<void> {
    for (const [key, value] of Object.entries(changes)) {
      if (value === null) entries.delete(key);
      else entries.set(key, value);
      newer.add(key);
    }
    const db = await opened;
    if (!db) return;
    try {
      await save(db, changes);
    } catch (error) {
      await keyValue.reload(); // none of the changes was kept
      throw error;
    }
  },
};

function save(db: IDBDatabase, changes: Record<string, string | null>): Promise<void> {
  const transaction = db.transaction('entries', 'readwrite');
  const store = transaction.objectStore('entries');
  for (const [key, value] of Object.entries(changes)) {
    if (value === null) store.delete(key);
    else store.put(value, key);
  }
  // Safari keeps a page that is left as it stands: a transaction still open there would hold up every later page.
  transaction.commit?.();
  return new Promise((done, fail) => {
    transaction.oncomplete = () => done();
    transaction.onabort = () => fail(transaction.error ?? new Error('The browser did not keep the change'));
  });
}

function open(): Promise<IDBDatabase> {
  return new Promise((done, fail) => {
    const request = indexedDB.open('velmora', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('entries');
    request.onsuccess = () => done(request.result);
    request.onerror = () => fail(request.error ?? new Error('The browser keeps no data'));
  });
}

async function load(db: IDBDatabase): Promise<void> {
  newer.clear();
  const store = db.transaction('entries').objectStore('entries');
  const [keys, values] = await Promise.all([result(store.getAllKeys()), result(store.getAll())]);
  for (const key of entries.keys()) if (!newer.has(key)) entries.delete(key);
  for (const [index, key] of keys.entries())
    if (!newer.has(String(key))) entries.set(String(key), String(values[index]));
}

function result<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((done, fail) => {
    request.onsuccess = () => done(request.result);
    request.onerror = () => fail(request.error ?? new Error('The browser could not read'));
  });
}
