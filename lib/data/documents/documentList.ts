import type { Account } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import type { Stamped } from '@/lib/data/records';
import { keepOnLeaving, takeKept } from '@/native/leaving';

import type { Unsent } from './documents';
import { createDocumentWriter } from './documentWriter';
import { readDocuments } from './readDocuments';

/** One document saved, or deleted when it is null, at that time. */
export interface Change<T> {
  id: string;
  at: number;
  document: T | null;
}

/** A change that a page left before it was written. */
interface Left<T> extends Change<T> {
  mark: Unsent;
}

/** A version that the backend has, and that is contained in what is here. */
export interface Arrived<T> {
  id: string;
  /** Time of the change made here that it goes back to. */
  at: number;
  /** Its time in the backend. */
  version: number;
  /** What the backend itself wrote into it. */
  made?: Partial<T>;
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
  /** Time of the last change that this device knows of, a deletion being one; 0 without any. */
  changedAt(id: string): number;
  /** Takes changes made here. They show at once and are written behind it. `base` is the version that they build on. */
  change(changes: (Change<T> & { base?: number })[], toEnd?: boolean): void;
  /** Takes those changes of other devices that are newer than what is here now; gives their number. */
  receive(changes: Change<T>[]): Promise<number>;
  /** The changes that the backend does not have. */
  unsent(): (Change<T> & Unsent)[];
  /** What is known of a change that the backend does not have. */
  waiting(id: string): Unsent | undefined;
  /** To be told before changes are sent: even if no answer comes, the backend's version is this device's own. */
  sending(changes: Change<T>[]): Promise<void>;
  arrived(versions: Arrived<T>[]): Promise<void>;
  /** Counts as unsent what the backend had and lost, by the change time of each document that it has. */
  sendLost(theirs: Map<string, number>): void;
}

export function createDocumentList<T extends Stamped>(
  { sql, userId }: Pick<Account, 'sql' | 'userId'>,
  store: string,
  /** Called when the device did not keep a change; `retry` writes it again. */
  onUnwritten: (retry: () => void) => void,
): DocumentList<T> {
  /** In the order of the list. */
  const documents = new Map<string, T>();
  const unsent = new Map<string, Unsent>();
  const deleted = new Map<string, number>();
  /** Changed here, and maybe not in the database yet. */
  const unkept = new Set<string>();
  const { listen, tell } = createListeners();
  let state: DocumentState<T> = { items: [], ready: false };
  let loading: Promise<void> | null = null;

  const writer = createDocumentWriter(sql, store, {
    read: (id) => ({
      document: documents.get(id) ?? null,
      deletedAt: deleted.get(id),
      unsent: unsent.get(id),
    }),
    onWritten: (ids) => ids.forEach((id) => unkept.delete(id)),
    onUnwritten,
  });

  const changedAt = (id: string) =>
    unsent.get(id)?.at ?? documents.get(id)?.updatedAt ?? deleted.get(id) ?? 0;

  const place = `${userId} ${store}`;
  keepOnLeaving(place, () =>
    [...unkept].flatMap((id): Left<T>[] => {
      const mark = unsent.get(id);
      return mark ? [{ id, at: mark.at, document: documents.get(id) ?? null, mark }] : [];
    }),
  );

  async function read(): Promise<void> {
    const stored = await readDocuments<T>(sql, store);
    for (const document of stored.documents) documents.set(document.id, document);
    for (const [id, mark] of stored.unsent) unsent.set(id, mark);
    for (const [id, at] of stored.deleted) deleted.set(id, at);
    for (const { mark, ...change } of takeKept(place) as Left<T>[]) {
      if (change.at > changedAt(change.id)) put(change, mark, true);
    }
    publish();
    writer.writeBehind();
  }

  function publish(): void {
    state = { items: [...documents.values()], ready: true };
    tell();
  }

  function apply({ id, at, document }: Change<T>, toEnd = false): void {
    // What comes back after it was deleted comes to the end, too.
    const leaves = toEnd || !document;
    if (leaves) documents.delete(id);
    if (document) documents.set(id, document);
    else deleted.set(id, at);
    writer.add(id, leaves);
  }

  /** Takes a change made here. */
  function put(change: Change<T>, mark: Unsent, toEnd?: boolean): void {
    unsent.set(change.id, mark);
    unkept.add(change.id);
    apply(change, toEnd);
  }

  return {
    load: () => (loading ??= read()),
    state: () => state,
    subscribe: listen,
    get: (id) => documents.get(id),
    changedAt,
    change(changes, toEnd) {
      if (!state.ready) throw new Error(`The documents of "${store}" are not read yet: wait for "ready"`);
      if (changes.length === 0) return;
      for (const change of changes) {
        const before = unsent.get(change.id) ?? { base: changedAt(change.id) || -1 };
        put(change, { ...before, at: change.at, base: change.base ?? before.base }, toEnd);
      }
      publish();
      writer.writeBehind();
    },
    async receive(changes) {
      // A deletion of what was never here is no change.
      const newer = changes.filter(
        ({ id, at, document }) => at > changedAt(id) && (document || documents.has(id) || unsent.has(id)),
      );
      for (const change of newer) {
        apply(change);
        unsent.delete(change.id);
      }
      if (newer.length > 0) publish();
      await writer.write();
      return newer.length;
    },
    unsent: () => [...unsent].map(([id, mark]) => ({ id, ...mark, document: documents.get(id) ?? null })),
    waiting: (id) => unsent.get(id),
    async sending(changes) {
      for (const { id, at } of changes) {
        const mark = unsent.get(id);
        if (mark) unsent.set(id, { ...mark, sent: [...(mark.sent ?? []), at] });
      }
      await writer.writeMarks(changes.map(({ id }) => id));
    },
    async arrived(versions) {
      if (versions.length === 0) return;
      let isChanged = false;
      for (const { id, at, version, made } of versions) {
        const mark = unsent.get(id);
        if (mark?.at === at) unsent.delete(id);
        else if (mark) unsent.set(id, { ...mark, base: version });
        const document = documents.get(id);
        if (!document || !made || isWithin(document, made)) continue;
        apply({ id, at, document: { ...document, ...made } });
        isChanged = true;
      }
      if (isChanged) publish();
      await writer.writeMarks(versions.map(({ id }) => id));
    },
    sendLost(theirs) {
      const mine = new Map(deleted);
      for (const { id, updatedAt } of documents.values()) mine.set(id, updatedAt);
      const lost = [...mine].filter(([id, at]) => !unsent.has(id) && at > (theirs.get(id) ?? -1));
      for (const [id, at] of lost) {
        unsent.set(id, { at, base: theirs.get(id) ?? -1, lost: true });
        writer.add(id);
      }
      writer.writeBehind();
    },
  };
}

const isWithin = (document: object, fields: object): boolean =>
  Object.entries(fields).every(
    ([name, value]) => JSON.stringify(value) === JSON.stringify((document as Record<string, unknown>)[name]),
  );
