import type { Stamped } from '@/lib/data/records';
import type { Unsent } from '@/lib/data/sync/unsent';
import type { Statements } from '@/native/sqlQueue';

interface StoredDocuments<T> {
  /** In the order of the list. */
  documents: T[];
  /** What was saved or deleted and the backend does not have. */
  unsent: Map<string, Unsent>;
  /** What was deleted, and when. */
  deleted: Map<string, number>;
}

export async function readDocuments<T extends Stamped>(
  sql: Statements,
  store: string,
): Promise<StoredDocuments<T>> {
  const { rows, marks } = await readTogether(sql, store);
  const documents = rows.flatMap((row) => (row.store === store ? (JSON.parse(row.data) as T) : []));
  const unsent = new Map<string, Unsent>();
  const deleted = new Map<string, number>();
  for (const { id, at, state, ...mark } of marks) {
    if (mark.store !== store) continue;
    if (state === null) deleted.set(id, at);
    else unsent.set(id, markFrom({ ...(JSON.parse(state) as Partial<Unsent>), at }));
  }
  return { documents, unsent, deleted };
}

/** What an earlier app has noted lacks what the fields held before, and the times alone that it had sent say nothing. */
export function markFrom(stored: Partial<Unsent> & { at: number }): Unsent {
  const { sent, ...mark } = stored;
  return { base: -1, ...mark, ...(typeof sent?.[0] === 'object' && { sent }) };
}

interface Rows {
  rows: { store: string; data: string }[];
  marks: { store: string; id: string; at: number; state: string | null }[];
}

/** The stores that the next reading is for. */
const asked = new WeakMap<Statements, { stores: string[]; read: Promise<Rows> }>();

/** All stores are opened at the same moment, when the app starts: forty questions would take seconds. */
function readTogether(sql: Statements, store: string): Promise<Rows> {
  const joined = asked.get(sql);
  if (joined) {
    joined.stores.push(store);
    return joined.read;
  }
  const stores = [store];
  const read = Promise.resolve().then(async () => {
    asked.delete(sql);
    const wanted = 'where store in (select value from json_each(?1))';
    const given = [JSON.stringify(stores)];
    const [rows, marks] = await Promise.all([
      sql.all<Rows['rows'][0]>(`select store, data from documents ${wanted} order by store, place`, given),
      sql.all<Rows['marks'][0]>(
        `select store, id, at, coalesce(state, '{}') as state from unsent ${wanted}
         union all select store, id, at, null from deletions ${wanted}`,
        given,
      ),
    ]);
    return { rows, marks };
  });
  asked.set(sql, { stores, read });
  return read;
}
