import type { Account } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import type { Stamped } from '@/lib/data/records';
import { writeTogether } from '@/lib/data/writeTogether';

import { markSent, readDocuments, writeDocuments } from './documents';

/** One document saved, or deleted when it is null, at that time. */
export interface Change<T> {
  id: string;
  at: number;
  document: T | null;
}

export interface DocumentState<T> {
  /** A new list after each change. */
  items: T[];
  /** False until the list was read from the device. */
  ready: boolean;
}

/** The documents of one store on this device: whole in memory, one row each in the database. */
export interface DocumentList<T> {
  /** Reads the list, once. */
  load(): Promise<void>;
  state(): DocumentState<T>;
  /** Calls back after each change; gives the function that ends it. */
  subscribe(listener: () => void): () => void;
  get(id: string): T | undefined;
  /** Time of the last change that this device knows of, a deletion being one until it is sent; 0 without any. */
  changedAt(id: string): number;
  /** Whether the backend does not have its last change. */
  waits(id: string): boolean;
  /** Takes changes made here. They show at once and are written behind it. */
  change(changes: Change<T>[], toEnd?: boolean): void;
  /** Takes those changes of other devices that are newer than what is here now; gives their number. */
  receive(changes: Change<T>[]): Promise<number>;
  /** The changes that the backend does not have. */
  unsent(): Change<T>[];
  sent(changes: Change<T>[]): Promise<void>;
}

export function createDocumentList<T extends Stamped>(
  { sql }: Account,
  store: string,
  /** Called when the device did not keep a change; `retry` writes it again. */
  onUnwritten: (retry: () => void) => void,
): DocumentList<T> {
  /** In the order of the list. */
  const documents = new Map<string, T>();
  const unsent = new Map<string, number>();
  /** What the database does not have yet; true sends a document to the end of its list. */
  const unwritten = new Map<string, boolean>();
  const { listen, tell } = createListeners();
  let state: DocumentState<T> = { items: [], ready: false };
  let loading: Promise<void> | null = null;
  let nextWrite: Promise<void> | null = null;

  const changedAt = (id: string) => unsent.get(id) ?? documents.get(id)?.updatedAt ?? 0;

  async function read(): Promise<void> {
    const stored = await readDocuments<T>(sql, store);
    for (const document of stored.documents) documents.set(document.id, document);
    for (const [id, at] of stored.unsent) unsent.set(id, at);
    publish();
  }

  function publish(): void {
    state = { items: [...documents.values()], ready: true };
    tell();
  }

  function apply({ id, document }: Change<T>, toEnd = false): void {
    if (toEnd || !document) documents.delete(id);
    if (document) documents.set(id, document);
    const last = unwritten.get(id) || toEnd;
    if (last) unwritten.delete(id);
    unwritten.set(id, last);
  }

  /** Ends when all changes made so far are in the database: one write takes along what comes before it starts. */
  function write(): Promise<void> {
    let batch: [id: string, toEnd: boolean][] = [];
    nextWrite ??= writeTogether(sql, (tx) => {
      nextWrite = null;
      batch = [...unwritten];
      unwritten.clear();
      const changes = batch.map(([id, toEnd]) => ({
        id,
        document: documents.get(id) ?? null,
        unsentSince: unsent.get(id) ?? null,
        toEnd,
      }));
      return writeDocuments(tx, store, changes);
    }).catch((error: unknown) => {
      nextWrite = null;
      for (const [id, toEnd] of batch) unwritten.set(id, unwritten.get(id) || toEnd);
      onUnwritten(writeBehind);
      throw error;
    });
    return nextWrite;
  }

  function writeBehind(): void {
    write().catch(() => undefined); // `onUnwritten` has told it
  }

  return {
    load: () => (loading ??= read()),
    state: () => state,
    subscribe: listen,
    get: (id) => documents.get(id),
    changedAt,
    waits: (id) => unsent.has(id),
    change(changes, toEnd) {
      if (!state.ready) throw new Error(`The documents of "${store}" are not read yet: wait for "ready"`);
      if (changes.length === 0) return;
      for (const change of changes) {
        apply(change, toEnd);
        unsent.set(change.id, change.at);
      }
      publish();
      writeBehind();
    },
    async receive(changes) {
      // A deletion of what was never here is no change.
      const newer = changes.filter(
        ({ id, at, document }) => at > changedAt(id) && (document || changedAt(id) > 0),
      );
      for (const change of newer) {
        apply(change);
        unsent.delete(change.id);
      }
      if (newer.length > 0) publish();
      // Also what failed before: the caller will not ask for it again.
      if (unwritten.size > 0) await write();
      return newer.length;
    },
    unsent: () => [...unsent].map(([id, at]) => ({ id, at, document: documents.get(id) ?? null })),
    async sent(changes) {
      if (changes.length === 0) return;
      for (const { id, at } of changes) if (unsent.get(id) === at) unsent.delete(id);
      await markSent(sql, store, changes);
    },
  };
}
