/*
 * Gives a sync its view of one table: what waits to be sent, a way to write what has come, and the
 * version of each record. Reads and writes of records go through the store, which tells its
 * listeners of changes, while versions asks the database directly.
 */
import type { Account } from '@/lib/data/account';
import type { Shelf } from '@/lib/data/sync/unsent';

import type { Store } from './store';

import type { RecordOf, Table } from './';

/** The clients, or the visits, as a sync has them. */
export function shelfOf<T extends Table>({ sql }: Account, store: Store, table: T): Shelf<RecordOf[T]> {
  return {
    async unsent() {
      // The usual empty case ends here, without opening a transaction.
      const waiting = await sql.all<{ id: string }>('select id from unsent where store = ?', [table]);
      if (waiting.length === 0) return [];
      const ids = waiting.map(({ id }) => id);
      const found = await store.change((records) => records.read(table, ids));
      // The ids were read before the transaction, so one whose mark has gone since is dropped.
      return [...found].flatMap(([id, { unsent, ...here }]) => (unsent ? { id, ...here, unsent } : []));
    },

    update: (ids, next) => store.change((records) => records.update(table, ids, next)),

    versions(ids) {
      const wanted = ids ? 'id in (select value from json_each(?2))' : '?2 is null';
      return sql.all(
        `with known as (
           select id, updated_at as at, false as deleted from ${table} where ${wanted}
           union all select id, at, true from deletions
             where store = ?1 and ${wanted} and id not in (select id from ${table})
         ) select id, deleted, coalesce((select state ->> '$.base' from unsent where store = ?1 and id = known.id), at, 0) as at
             from known`,
        [table, ids ? JSON.stringify(ids) : null],
      );
    },
  };
}
