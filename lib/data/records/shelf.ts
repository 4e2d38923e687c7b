import type { Account } from '@/lib/data/account';
import { SHORTENED } from '@/lib/data/sync/news';
import type { Shelf } from '@/lib/data/sync/shelf';
import { writeUnsent } from '@/lib/data/sync/unsentSql';

import type { Store } from './store';

import type { RecordOf, Table } from './';

/** The clients, or the visits, as a sync has them. */
export function shelfOf<T extends Table>({ sql }: Account, store: Store, table: T): Shelf<RecordOf[T]> {
  return {
    async unsent() {
      const waiting = await sql.all<{ id: string }>('select id from unsent where store = ?', [table]);
      if (waiting.length === 0) return [];
      const ids = waiting.map(({ id }) => id);
      const found = await store.change((records) => records.read(table, ids));
      return [...found].flatMap(([id, { unsent, ...here }]) => (unsent ? { id, ...here, unsent } : []));
    },

    update: (ids, next) => store.change((records) => records.update(table, ids, next)),

    async versions(ids) {
      const rows = await sql.all<{ key: string; version: number }>(
        `with given as (select value as key from json_each(?1))
         select key, coalesce((select state ->> '$.base' from unsent where store = ?2 and id = key),
                              (select updated_at from ${table} where id = key),
                              (select at from deletions where store = ?2 and id = key), 0) as version from given`,
        [JSON.stringify(ids), table],
      );
      const versions = new Map(rows.map(({ key, version }) => [key, version]));
      return (id) => versions.get(id) ?? 0;
    },

    sendLost: (theirs) =>
      sql.transaction(async (tx) => {
        const mine = await tx.all<{ id: string; at: number }>(
          `select id, at from (
             select id, coalesce(updated_at, 0) as at from ${table}
             union all select id, at from deletions where store = ?1 and id not in (select id from ${table})
           ) where id not in (select id from unsent where store = ?1)`,
          [table],
        );
        const lost = mine.filter(({ id, at }) => at > (theirs.get(id) ?? -1));
        await writeUnsent(
          tx,
          table,
          lost.map(({ id, at }) => ({ id, unsent: { at, base: theirs.get(id) ?? -1, lost: true } })),
        );
        return lost.length;
      }),

    async total() {
      const [row] = await sql.all<{ total: number }>(
        `select coalesce(sum(updated_at % ${SHORTENED}), 0) as total from ${table}`,
      );
      return row?.total ?? 0;
    },
  };
}
