import { inPieces } from '@/lib/data/inPieces';
import type { Stamped } from '@/lib/data/records';
import type { Unsent } from '@/lib/data/sync/unsent';
import type { Sql, Statements } from '@/native/sqlQueue';

/** A document as the database shall have it. */
export interface DocumentChange {
  id: string;
  /** Null when it was deleted. */
  document: Stamped | null;
  /** When it was deleted, if it ever was. */
  deletedAt: number | undefined;
  unsent: Unsent | undefined;
  /** Whether it goes to the end of the list; otherwise only a new one does, and the others keep their place. */
  toEnd: boolean;
}

/** Writes the changed documents and no others. To be called inside a transaction. */
export async function writeDocuments(
  tx: Statements,
  store: string,
  changes: DocumentChange[],
): Promise<void> {
  const leaving = changes.filter(({ document, toEnd }) => !document || toEnd);
  const deleted = changes.filter(({ document, deletedAt }) => !document && deletedAt);
  await each(
    tx,
    'delete from documents where store = ?1 and id in (select value from json_each(?2))',
    store,
    leaving.map(({ id }) => id),
  );
  await each(
    tx,
    SAVE_DOCUMENTS,
    store,
    changes.flatMap(({ document }) => document ?? []),
  );
  await each(
    tx,
    `insert or replace into deletions (store, id, at) select ?1, value ->> 0, value ->> 1 from json_each(?2)`,
    store,
    deleted.map(({ id, deletedAt }) => [id, deletedAt]),
  );
  await writeUnsent(tx, store, changes);
}

/** Writes of each document what the backend does not have. */
export async function writeUnsent(
  tx: Statements,
  store: string,
  changes: Pick<DocumentChange, 'id' | 'unsent'>[],
): Promise<void> {
  await each(
    tx,
    'delete from unsent where store = ?1 and id in (select value from json_each(?2))',
    store,
    changes.flatMap(({ id, unsent }) => (unsent ? [] : id)),
  );
  await each(
    tx,
    `insert or replace into unsent (store, id, at, state)
       select ?1, value ->> 0, value ->> '$[1].at', value -> 1 from json_each(?2)`,
    store,
    changes.flatMap(({ id, unsent }) => (unsent ? [[id, unsent]] : [])),
  );
}

/** How many saved and deleted documents of all stores the backend does not have yet. */
export async function countUnsent(sql: Sql): Promise<number> {
  const [row] = await sql.all<{ count: number }>('select count(*) as count from unsent');
  return row?.count ?? 0;
}

/** So many are made into text at once: a year of bank movements would hold up touches for seconds. */
const PIECE = 500;

/** One statement for many of them: the database takes the JSON list apart. */
async function each(tx: Statements, statement: string, store: string, list: unknown[]): Promise<void> {
  for (const piece of inPieces(list, PIECE)) await tx.run(statement, [store, JSON.stringify(piece)]);
}

const SAVE_DOCUMENTS = `
  insert into documents (store, id, place, updated_at, data)
  select ?1, value ->> 'id', (select coalesce(max(place), 0) from documents where store = ?1) + key + 1,
         value ->> 'updatedAt', value
  from json_each(?2) where true
  on conflict (store, id) do update set updated_at = excluded.updated_at, data = excluded.data`;
