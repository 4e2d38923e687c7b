import type { Stamped } from '@/lib/data/records';
import type { Sql, Statements } from '@/native/sqlQueue';

/** A document as the database shall have it. */
interface DocumentChange {
  id: string;
  /** Null when it was deleted. */
  document: Stamped | null;
  /** Time of the change, as long as the backend does not have it. */
  unsentSince: number | null;
  /** Whether it goes to the end of the list; otherwise only a new one does, and the others keep their place. */
  toEnd: boolean;
}

interface StoredDocuments<T> {
  /** In the order of the list. */
  documents: T[];
  /** What was saved or deleted and the backend does not have, with the time of the change. */
  unsent: Map<string, number>;
}

export async function readDocuments<T extends Stamped>(sql: Sql, store: string): Promise<StoredDocuments<T>> {
  const rows = await sql.all<{ data: string }>('select data from documents where store = ? order by place', [
    store,
  ]);
  const unsent = await sql.all<{ id: string; at: number }>('select id, at from unsent where store = ?', [
    store,
  ]);
  return {
    documents: rows.map(({ data }) => JSON.parse(data) as T),
    unsent: new Map(unsent.map(({ id, at }) => [id, at])),
  };
}

/** Writes the changed documents and no others. To be called inside a transaction. */
export async function writeDocuments(
  tx: Statements,
  store: string,
  changes: DocumentChange[],
): Promise<void> {
  // One statement for any number of them: the database takes the JSON list apart.
  const each = async (statement: string, list: unknown[]) => {
    if (list.length > 0) await tx.run(statement, [store, JSON.stringify(list)]);
  };
  const leaving = changes.filter(({ document, toEnd }) => !document || toEnd);
  const sent = changes.filter(({ unsentSince }) => unsentSince === null);
  const unsent = changes.filter(({ unsentSince }) => unsentSince !== null);

  await each(DELETE_DOCUMENTS, leaving.map(idOf));
  await each(
    SAVE_DOCUMENTS,
    changes.flatMap(({ document }) => document ?? []),
  );
  await each(DELETE_MARKS, sent.map(idOf));
  await each(
    SAVE_MARKS,
    unsent.map(({ id, unsentSince }) => [id, unsentSince]),
  );
}

/** Takes the marks off what the backend has now. One changed again meanwhile has a later time and keeps its mark. */
export async function markSent(sql: Sql, store: string, sent: { id: string; at: number }[]): Promise<void> {
  await sql.run(
    'delete from unsent where store = ?1 and (id, at) in (select value ->> 0, value ->> 1 from json_each(?2))',
    [store, JSON.stringify(sent.map(({ id, at }) => [id, at]))],
  );
}

/** How many saved and deleted documents of all stores the backend does not have yet. */
export async function countUnsent(sql: Sql): Promise<number> {
  const [row] = await sql.all<{ count: number }>('select count(*) as count from unsent');
  return row?.count ?? 0;
}

const idOf = ({ id }: DocumentChange) => id;

const DELETE_DOCUMENTS = 'delete from documents where store = ?1 and id in (select value from json_each(?2))';

const SAVE_DOCUMENTS = `
  insert into documents (store, id, place, updated_at, data)
  select ?1, value ->> 'id', (select coalesce(max(place), 0) from documents where store = ?1) + key + 1,
         value ->> 'updatedAt', value
  from json_each(?2) where true
  on conflict (store, id) do update set updated_at = excluded.updated_at, data = excluded.data`;

const DELETE_MARKS = 'delete from unsent where store = ?1 and id in (select value from json_each(?2))';

const SAVE_MARKS = `
  insert or replace into unsent (store, id, at) select ?1, value ->> 0, value ->> 1 from json_each(?2)`;
