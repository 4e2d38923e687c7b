import { createBreath } from '@/lib/data/breath';
import type { Stamped } from '@/lib/data/records';
import type { Here, Unsent } from '@/lib/data/sync/unsent';
import type { Statements } from '@/native/sqlQueue';

/** What this device has of all documents of a store, and of those deleted, by id. Documents come in the order of the list. */
export async function readDocuments<T extends Stamped>(
  sql: Statements,
  store: string,
): Promise<Map<string, Here<T>>> {
  const { rows, unsent, deletions } = await readTogether(sql, store);
  const found = new Map<string, Here<T>>();
  const breath = createBreath();
  for (const [place, row] of rows.entries()) {
    if (row.store !== store) continue;
    if (place % 1000 === 999) await breath();
    const record = JSON.parse(row.data) as T;
    found.set(record.id, { record, at: record.updatedAt });
  }
  for (const mark of unsent) {
    if (mark.store !== store) continue;
    const state = JSON.parse(mark.state) as Unsent;
    found.set(mark.id, { record: found.get(mark.id)?.record ?? null, at: state.at, unsent: state });
  }
  for (const { id, at, ...deleted } of deletions) {
    // What came back later is no longer deleted.
    if (deleted.store === store && !found.has(id)) found.set(id, { record: null, at });
  }
  return found;
}

interface Rows {
  rows: { store: string; data: string }[];
  unsent: { store: string; id: string; state: string }[];
  deletions: { store: string; id: string; at: number }[];
}

/** What the stores that ask at the same moment are given, by their names. */
type Reading = Promise<(store: string) => Promise<Rows>>;
const asked = new WeakMap<Statements, { stores: string[]; reading: Reading }>();

/** All stores are opened at the same moment, when the app starts: forty questions would take seconds. */
async function readTogether(sql: Statements, store: string): Promise<Rows> {
  let joined = asked.get(sql);
  if (!joined) {
    const stores: string[] = [];
    const reading = Promise.resolve().then(() => {
      asked.delete(sql);
      return readAll(sql, stores);
    });
    asked.set(sql, (joined = { stores, reading }));
  }
  joined.stores.push(store);
  return (await joined.reading)(store);
}

/** Documents that are read in no time. */
const FEW = 3000;

/** The short lists come first, all together: the till can open with its products, while a year of sales is read. */
async function readAll(sql: Statements, stores: string[]): Reading {
  const wanted = 'where store in (select value from json_each(?1))';
  const given = [JSON.stringify(stores)];
  const read = (some: string[]) =>
    sql.all<Rows['rows'][0]>(`select store, data from documents ${wanted} order by store, place`, [
      JSON.stringify(some),
    ]);
  const [unsent, deletions, counted] = await Promise.all([
    sql.all<Rows['unsent'][0]>(`select store, id, state from unsent ${wanted}`, given),
    sql.all<Rows['deletions'][0]>(`select store, id, at from deletions ${wanted}`, given),
    sql.all<{ store: string }>(
      `select store from documents ${wanted} group by store having count(*) > ${FEW} order by count(*)`,
      given,
    ),
  ]);
  const long = counted.map(({ store }) => store);
  let last = read(stores.filter((store) => !long.includes(store)));
  const short = last;
  const lists = new Map<string, Promise<Rows['rows']>>();
  for (const store of long) lists.set(store, (last = last.then(() => read([store]))));
  return async (store) => ({ rows: await (lists.get(store) ?? short), unsent, deletions });
}
