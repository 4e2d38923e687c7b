/** In a browser: IndexedDB, read whole into memory before the first screen, so that reads need no waiting. */
const entries = new Map<string, string>();
/** Written since the last reading began, which does not know of it. */
const newer = new Set<string>();
let opened = typeof indexedDB === 'undefined' ? null : open();

export const keyValue = {
  // A browser that keeps nothing still opens the app; each write then says that it failed.
  ready: onDatabase(load).catch(() => undefined),
  /** Reads anew what another tab may have written. */
  reload: (): Promise<void> => onDatabase(load),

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
    try {
      await onDatabase((db) => save(db, changes));
    } catch (error) {
      await keyValue.reload(); // none of the changes was kept
      throw error;
    }
  },
};

/** Safari closes the database of a page that was in the background for a while: then it is opened again. */
async function onDatabase(work: (db: IDBDatabase) => Promise<void>): Promise<void> {
  const before = opened;
  if (!before) return;
  try {
    await work(await before);
  } catch (error) {
    if (!(error instanceof DOMException && CLOSED.includes(error.name))) throw error;
    if (opened === before) opened = open();
    await work(await opened!);
  }
}

/** What is told of a database that closed before the work, or in its midst. */
const CLOSED = ['InvalidStateError', 'AbortError', 'UnknownError'];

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
