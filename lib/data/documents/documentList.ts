import type { Account } from '@/lib/data/account';
import { createListeners } from '@/lib/data/listeners';
import type { Stamped } from '@/lib/data/records';
import { edited, type Edit, type Here, type Shelf } from '@/lib/data/sync/unsent';
import { keepOnLeaving, takeKept } from '@/native/leaving';

import { createDocumentWriter, type OnUnwritten } from './documentWriter';
import { readDocuments } from './readDocuments';

/** One document saved, or deleted when it is null, at that time. */
export type Change<T extends Stamped> = Edit<T> & { id: string };

/** A change that a page left before it was written. */
type Left<T extends Stamped> = Here<T> & { id: string };

/** More than these at once take too long to be kept in the moment of the change. */
const FEW = 50;

export interface DocumentState<T> {
  /** A new list after each change. */
  items: T[];
  /** False until the list was read from the device. */
  ready: boolean;
}

/** The documents of one store on this device: whole in memory, one row each in the database. */
export interface DocumentList<T extends Stamped> extends Shelf<T> {
  /** Reads the list, once. */
  load(): Promise<void>;
  state(): DocumentState<T>;
  /** Calls back after each change; gives the function that ends it. */
  subscribe(listener: () => void): () => void;
  get(id: string): T | undefined;
  /** Time of the last change that this device knows of, a deletion being one; 0 without any. */
  changedAt(id: string): number;
  isSent(id: string): boolean;
  /** Takes changes made here. They show at once and are written behind it. */
  change(changes: Change<T>[], toEnd?: boolean): void;
}

export function createDocumentList<T extends Stamped>(
  { sql, userId }: Pick<Account, 'sql' | 'userId'>,
  store: string,
  /** Called when the device did not keep a change; `retry` writes it again. */
  onUnwritten: OnUnwritten,
): DocumentList<T> {
  /** Documents in the order of the list, and those deleted. */
  let known = new Map<string, Here<T>>();
  /** Changed here, and maybe not in the database yet. */
  const unkept = new Set<string>();
  const { listen, tell } = createListeners();
  let state: DocumentState<T> = { items: [], ready: false };
  let loading: Promise<void> | null = null;

  const hereOf = (id: string): Here<T> => known.get(id) ?? { record: null, at: 0 };

  const writer = createDocumentWriter(sql, store, {
    read: hereOf,
    onWritten(ids) {
      const isKept = unkept.size > 0;
      for (const id of ids) unkept.delete(id);
      if (isKept && unkept.size === 0) keepNow();
    },
    onUnwritten,
  });

  const place = `${userId} ${store}`;
  const keepNow = keepOnLeaving(place, () => [...unkept].map((id): Left<T> => ({ ...hereOf(id), id })));

  async function read(): Promise<void> {
    known = await readDocuments<T>(sql, store);
    for (const { id, ...here } of takeKept(place) as Left<T>[]) {
      // What was never sent before it was deleted has a time below 0.
      if (Math.abs(here.at) <= Math.abs(hereOf(id).at)) continue;
      put(id, here, true);
      unkept.add(id);
    }
    publish();
    writer.writeBehind();
  }

  function publish(): void {
    const items: T[] = [];
    for (const { record } of known.values()) if (record) items.push(record);
    state = { items, ready: true };
    tell();
  }

  /** Puts a document in its place. Gives whether it is another one now. */
  function put(id: string, now: Here<T>, toEnd = false): boolean {
    const before = hereOf(id);
    const isOther = now.record !== before.record;
    // What comes back after it was deleted comes to the end, too.
    if (toEnd || !before.record) known.delete(id);
    known.set(id, now);
    writer.add(id, { document: isOther || (!now.record && now.at !== before.at), toEnd });
    return isOther;
  }

  const list: DocumentList<T> = {
    load: () => (loading ??= read()),
    state: () => state,
    subscribe: listen,
    get: (id) => known.get(id)?.record ?? undefined,
    changedAt: (id) => hereOf(id).at,
    isSent: (id) => !hereOf(id).unsent,
    change(changes, toEnd) {
      if (!state.ready) throw new Error(`The documents of "${store}" are not read yet: wait for "ready"`);
      if (changes.length === 0) return;
      for (const { id, ...edit } of changes) {
        put(id, edited(hereOf(id), edit), toEnd);
        unkept.add(id);
      }
      if (unkept.size <= FEW) keepNow();
      publish();
      writer.writeBehind();
    },

    async unsent() {
      await list.load();
      return [...known].flatMap(([id, { unsent, ...here }]) => (unsent ? { id, ...here, unsent } : []));
    },
    async update(ids, next) {
      await list.load();
      let count = 0;
      for (const id of ids) {
        const here = hereOf(id);
        const now = next(here, id);
        if (now !== here && put(id, now)) count += 1;
      }
      if (count > 0) publish();
      await writer.write();
      return count;
    },
    async versions(ids) {
      await list.load();
      return (ids ?? [...known.keys()]).map((id) => {
        const { record, at, unsent } = hereOf(id);
        return { id, at: unsent?.base ?? at, deleted: !record };
      });
    },
  };
  return list;
}
