import type { Stamped } from '@/lib/data/records';
import type { Here } from '@/lib/data/sync/unsent';
import { inStore, writeDeleted, writeUnsent } from '@/lib/data/sync/unsentSql';
import type { Statements } from '@/native/sqlQueue';

/** A document as the database shall have it. */
export interface DocumentChange extends Here<Stamped> {
  id: string;
  /** Whether it goes to the end of the list; otherwise only a new one does, and the others keep their place. */
  toEnd: boolean;
}

/** Writes the changed documents and no others. To be called inside a transaction. */
export async function writeDocuments(
  tx: Statements,
  store: string,
  changes: DocumentChange[],
): Promise<void> {
  const leaving = changes.filter(({ record, toEnd }) => !record || toEnd).map(({ id }) => id);
  const saved = changes.flatMap(({ record }) => record ?? []);
  const deleted = changes.filter(({ record }) => !record);
  await inStore(
    tx,
    store,
    'delete from documents where store = ?1 and id in (select value from json_each(?2))',
    leaving,
  );
  await inStore(tx, store, SAVE_DOCUMENTS, saved);
  await writeDeleted(tx, store, deleted);
  await writeUnsent(tx, store, changes);
}

const SAVE_DOCUMENTS = `
  insert into documents (store, id, place, updated_at, data)
  select ?1, value ->> 'id', (select coalesce(max(place), 0) from documents where store = ?1) + key + 1,
         value ->> 'updatedAt', value
  from json_each(?2) where true
  on conflict (store, id) do update set updated_at = excluded.updated_at, data = excluded.data`;
