import type { Stamped } from '@/lib/data/records';
import type { Here } from '@/lib/data/sync/unsent';
import { writeUnsent } from '@/lib/data/sync/unsentSql';
import { writeTogether } from '@/lib/data/writeTogether';
import type { Sql } from '@/native/sqlQueue';

import { writeDocuments } from './documents';

/** Brings the documents of one store to the database, behind what is shown. */
export interface DocumentWriter {
  /** Takes up a document of which something has changed. */
  add(id: string, what: Changed): void;
  /** Ends when all changes made so far are in the database: one write takes along what comes before it starts. */
  write(): Promise<void>;
  /** Writes what is there, for those who don't wait for it. */
  writeBehind(): void;
}

/** What has changed of a document, beside what the backend knows of it. */
interface Changed {
  document: boolean;
  /** It goes to the end of its list. */
  toEnd: boolean;
}

/** Called when the device did not keep a change; `retry` writes it again. */
export type OnUnwritten = (retry: () => void, error: unknown) => void;

interface Options {
  /** The document as it is at the moment in which it is written. */
  read(id: string): Here<Stamped>;
  /** Told of documents that are now in the database as they are here. */
  onWritten(ids: string[]): void;
  onUnwritten: OnUnwritten;
}

export function createDocumentWriter(
  sql: Sql,
  store: string,
  { read, onWritten, onUnwritten }: Options,
): DocumentWriter {
  /** What the database does not have yet, in its order. */
  const unwritten = new Map<string, Changed>();
  let nextWrite: Promise<void> | null = null;

  function add(id: string, { document, toEnd }: Changed): void {
    const before = unwritten.get(id);
    if (toEnd) unwritten.delete(id);
    unwritten.set(id, {
      document: document || (before?.document ?? false),
      toEnd: toEnd || (before?.toEnd ?? false),
    });
  }

  /** Also writes what failed before: nobody will ask for it again. */
  async function write(): Promise<void> {
    if (unwritten.size > 0) await (nextWrite ??= writeNext());
  }

  function writeNext(): Promise<void> {
    let batch: [id: string, what: Changed][] = [];
    return writeTogether(sql, async (tx) => {
      nextWrite = null;
      batch = [...unwritten];
      unwritten.clear();
      const changes = (isOther: boolean) =>
        batch.flatMap(([id, what]) =>
          what.document === isOther ? { ...read(id), id, toEnd: what.toEnd } : [],
        );
      await writeDocuments(tx, store, changes(true));
      await writeUnsent(tx, store, changes(false));
    }).then(
      () => onWritten(batch.flatMap(([id]) => (unwritten.has(id) ? [] : id))),
      (error: unknown) => {
        nextWrite = null;
        for (const [id, what] of batch) add(id, what);
        onUnwritten(writeBehind, error);
        throw error;
      },
    );
  }

  function writeBehind(): void {
    write().catch(() => undefined); // `onUnwritten` has told it
  }

  return { add, write, writeBehind };
}
