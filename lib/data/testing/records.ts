/*
 * Puts records into a store and reads them back by id, both through `store.change`.
 */
import type { RecordOf, Table } from '@/lib/data/records';
import type { Store } from '@/lib/data/records/store';

/** Puts records into a store as if the backend had them. */
export const receive = <T extends Table>(store: Store, table: T, records: RecordOf[T][]): Promise<number> => {
  // Of two records with the same id the later one stays, and the id is updated once.
  const given = new Map(records.map((record) => [record.id, record]));
  return store.change((all) =>
    all.update(table, [...given.keys()], (_here, id) => {
      const record = given.get(id)!;
      return { record, at: record.updatedAt };
    }),
  );
};

export async function readRecord<T extends Table>(
  store: Store,
  table: T,
  id: string,
): Promise<RecordOf[T] | undefined> {
  const found = await store.change((records) => records.read(table, [id]));
  // An id that was not found and an entry whose record is null both give undefined.
  return found.get(id)?.record ?? undefined;
}
