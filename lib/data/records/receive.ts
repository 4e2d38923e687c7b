import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Reader } from '@/lib/data/sync/news';
import { requestSync } from '@/lib/data/sync/syncers';

import { fromRow, withAnswers } from './rows';
import type { Store } from './store';

import type { Table } from './';

/** Takes what is read of a table into the store. `onTaken` hears how many records each piece has changed. */
export const readerOf = (store: Store, table: Table, onTaken: (changed: number) => void): Reader => ({
  take: async (rows) => onTaken(await receive(store, table, rows)),
  missing: (rows) => missing(store, table, rows),
  async compare(times) {
    if ((await store.change((records) => records.sendLost(table, times))) > 0) requestSync();
  },
});

/** Takes pulled rows into the store, wherever they are newer than what it has now. Gives how many changed it. */
export function receive(store: Store, table: Table, rows: SyncedRow[]): Promise<number> {
  return store.change(async (records) => {
    const times = await records.lastChanges(
      table,
      rows.map(({ id }) => id),
    );
    const newer = rows.filter((row) => row.updated_at > (times.get(row.id) ?? -1));
    const saved = newer.filter((row) => !row.deleted).map((row) => fromRow(table, row));
    const removed = newer.filter((row) => row.deleted && times.has(row.id));

    // The same edit on both sides: this device's own. What others wrote into its row came back with it.
    const own = rows.filter((row) => !row.deleted && row.updated_at === times.get(row.id));
    const mine = await records.find(
      table,
      own.map(({ id }) => id),
    );
    for (const row of own) {
      const record = mine.get(row.id);
      const answered = record && withAnswers(table, record, row);
      if (answered && answered !== record) saved.push(answered);
    }

    await records.put(table, saved, 'backend');
    await records.drop(
      table,
      removed.map(({ id, updated_at }) => [id, updated_at]),
    );
    return saved.length + removed.length;
  });
}

/** Of rows known by their times alone: the ids of those that this device has to read. */
function missing(store: Store, table: Table, rows: SyncedRow[]): Promise<string[]> {
  return store.change(async (records) => {
    const ids = rows.map(({ id }) => id);
    const times = await records.lastChanges(table, ids);
    return rows.filter((row) => row.updated_at > (times.get(row.id) ?? -1)).map(({ id }) => id);
  });
}
