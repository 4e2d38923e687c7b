import type { Stamped } from '@/lib/data/records';
import type { Here, Unsent } from '@/lib/data/sync/unsent';
import type { Statements } from '@/native/sqlQueue';

/** What this device has of all documents of a store, and of those deleted, by id. Documents come in the order of the list. */
export async function readDocuments<T extends Stamped>(
  sql: Statements,
  store: string,
): Promise<Map<string, Here<T>>> {
  const { rows, marks } = await readTogether(sql, store);
  const found = new Map<string, Here<T>>();
  for (const row of rows) {
    if (row.store !== store) continue;
    const record = JSON.parse(row.data) as T;
    found.set(record.id, { record, at: record.updatedAt });
  }
  for (const { id, at, state, ...mark } of marks) {
    if (mark.store !== store) continue;
    const record = found.get(id)?.record ?? null;
    if (state !== null)
      found.set(id, { record, at, unsent: markFrom({ ...(JSON.parse(state) as object), at }) });
    // What came back later is no longer deleted.
    else if (!found.has(id)) found.set(id, { record, at });
  }
  return found;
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
