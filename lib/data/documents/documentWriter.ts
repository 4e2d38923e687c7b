import { writeTogether } from '@/lib/data/writeTogether';
import type { Sql } from '@/native/sqlQueue';

import { writeDocuments, writeUnsent, type DocumentChange } from './documents';

/** Brings the documents of one store to the database, behind what is shown. */
export interface DocumentWriter {
  /** Takes up a changed document; `toEnd` sends it to the end of its list. */
  add(id: string, toEnd?: boolean): void;
  /** Ends when all changes made so far are in the database: one write takes along what comes before it starts. */
  write(): Promise<void>;
  /** Writes what is there, for those who don't wait for it. */
  writeBehind(): void;
  /** Writes whether the last changes of these documents are unsent, after the changes themselves. */
  writeMarks(ids: string[]): Promise<void>;
}

interface Options {
  /** The document as it is at the moment in which it is written. */
  read(id: string): Omit<DocumentChange, 'id' | 'toEnd'>;
  /** Told of documents that are now in the database as they are here. */
  onWritten(ids: string[]): void;
  /** Called when the device did not keep a change; `retry` writes it again. */
  onUnwritten(retry: () => void): void;
}

export function createDocumentWriter(
  sql: Sql,
  store: string,
  { read, onWritten, onUnwritten }: Options,
): DocumentWriter {
  /** What the database does not have yet, in its order; true for what goes to the end of its list. */
  const unwritten = new Map<string, boolean>();
  let nextWrite: Promise<void> | null = null;

  function add(id: string, toEnd = false): void {
    if (toEnd) unwritten.delete(id);
    unwritten.set(id, unwritten.get(id) || toEnd);
  }

  /** Also writes what failed before: nobody will ask for it again. */
  async function write(): Promise<void> {
    if (unwritten.size > 0) await (nextWrite ??= writeNext());
  }

  function writeNext(): Promise<void> {
    let batch: [id: string, toEnd: boolean][] = [];
    return writeTogether(sql, (tx) => {
      nextWrite = null;
      batch = [...unwritten];
      unwritten.clear();
      const changes = batch.map(([id, toEnd]) => ({ ...read(id), id, toEnd }));
      return writeDocuments(tx, store, changes);
    }).then(
      () => onWritten(batch.flatMap(([id]) => (unwritten.has(id) ? [] : id))),
      (error: unknown) => {
        nextWrite = null;
        for (const [id, toEnd] of batch) unwritten.set(id, unwritten.get(id) || toEnd);
        onUnwritten(writeBehind);
        throw error;
      },
    );
  }

  function writeBehind(): void {
    write().catch(() => undefined); // `onUnwritten` has told it
  }

  return {
    add,
    write,
    writeBehind,
    async writeMarks(ids) {
      await write();
      // Looked up when it is written: meanwhile a document may have changed again.
      await writeTogether(sql, (tx) =>
        writeUnsent(
          tx,
          store,
          ids.map((id) => [id, read(id).unsent]),
        ),
      );
    },
  };
}
