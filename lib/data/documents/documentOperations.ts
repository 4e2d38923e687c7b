import type { Account } from '@/lib/data/account';
import { after } from '@/lib/data/clock';
import { uid } from '@/lib/data/ids';
import type { Content, Stamped } from '@/lib/data/records';
import { requestSync } from '@/lib/data/sync/syncers';

import type { Change, DocumentList } from './documentList';
import type { DocumentKind } from './documentRows';

/** A document as a caller gives it. A new one gets its id, and all get their times, from the store. */
export type Draft<T extends Stamped> = Content<T> & Partial<Stamped>;

/**
 * What a screen can do with a list of documents. Each change shows at once, is written to the device behind it and
 * goes to the backend with the next sync. Before the list is ready all of them throw: they would work on an empty one.
 */
export interface DocumentOperations<T extends Stamped> {
  /** The list as it is at this moment, for a change that builds on it: `items` may be a change behind. */
  current(): T[];
  /** Whether a document with this id is here, or was. */
  isKnown(id: string): boolean;
  /** Whether the backend has a document as it is here. */
  isSent(id: string): boolean;
  /** Adds a document, or lays the given one over that with its id. It goes to the end of the list. */
  save(document: Draft<T>): T;
  /** Saves several at once. Those that are there already keep their place. */
  saveMany(documents: Draft<T>[]): T[];
  /** Saves only these fields of a document, the others being as they are now. Gives nothing when it is gone. */
  update(id: string, fields: Partial<Content<T>>): T | undefined;
  /**
   * Saves what the app makes by itself out of a record that was last changed at `sourceTime`. A later change by a
   * person, a deletion too, stays. Every device must come to the same ids; out of nothing, at 0, to the same document.
   */
  saveDerived(documents: (Draft<T> & { id: string })[], sourceTime: number): void;
  /** The same for what another document stands for now: each as it is here, unless a person changes it. */
  removeDerived(documents: readonly T[]): void;
  /** Gives back what was removed, so that it can be restored. */
  remove(id: string): T | undefined;
  removeMany(ids: string[]): void;
  /** Brings back what was removed, unless it is there again because someone else changed it later. */
  restore(document: T): void;
}

export function documentOperations<T extends Stamped>(
  list: DocumentList<T>,
  { clock }: Pick<Account, 'clock'>,
  { alongWith }: Pick<DocumentKind<T>, 'alongWith'> = {},
): DocumentOperations<T> {
  /** The times for changes made now: each after the last change of its document. */
  const times = () => {
    const now = clock();
    return (id: string) => after(list.changedAt(id), now);
  };

  const commit = (changes: Change<T>[], toEnd = false) => {
    if (changes.length === 0) return;
    list.change(changes, toEnd);
    requestSync();
  };

  const save = (
    drafts: (Partial<Content<T>> & Partial<Stamped>)[],
    timeOf: (id: string) => number,
    { toEnd, everywhere }: { toEnd?: boolean; everywhere?: boolean } = {},
  ): T[] => {
    const latest = new Map<string, T>();
    const saved = drafts.map((draft) => {
      const id = draft.id || uid();
      const stored = latest.get(id) ?? list.get(id);
      const at = timeOf(id);
      const stamps = { createdAt: stored?.createdAt ?? at, updatedAt: at };
      // The types can't follow that a document is its content with id and times.
      const given = { ...stored, ...draft, id, ...stamps } as unknown as T;
      const document = stored && alongWith && !everywhere ? { ...given, ...alongWith(stored, given) } : given;
      latest.set(id, document);
      return document;
    });
    commit(
      [...latest].map(([id, record]) => ({ id, at: record.updatedAt, record, everywhere })),
      toEnd,
    );
    return saved;
  };

  const remove = (ids: string[]) => {
    const timeOf = times();
    commit(ids.map((id) => ({ id, at: timeOf(id), record: null })));
  };

  return {
    current: () => list.state().items,
    isKnown: (id) => list.changedAt(id) !== 0,
    isSent: list.isSent,
    save: (draft) => save([draft], times(), { toEnd: true })[0] as T,
    saveMany: (drafts) => save(drafts, times()),
    update(id, fields) {
      return list.get(id) && save([{ ...fields, id }], times(), { toEnd: true })[0];
    },
    saveDerived(drafts, sourceTime) {
      const at = sourceTime + 1;
      save(
        drafts.filter(({ id }) => list.changedAt(id) < at),
        () => at,
        { everywhere: true },
      );
    },
    removeDerived(documents) {
      const left = documents.filter(({ id, updatedAt }) => list.changedAt(id) === updatedAt);
      commit(left.map(({ id, updatedAt }) => ({ id, at: updatedAt + 1, record: null })));
    },
    remove(id) {
      const removed = list.get(id);
      remove([id]);
      return removed;
    },
    removeMany: remove,
    restore(document) {
      const { id } = document;
      if (!list.get(id)) commit([{ id, at: times()(id), record: document, isBack: true }], true);
    },
  };
}
