import type { SyncedRow } from '@/lib/data/sync/accountTable';

import { fromRow, withAnswers } from './rows';
import type { Store } from './store';

import type { Table } from './';

/** Takes pulled rows into the store, wherever they are newer than what it has now. Gives how many changed it. */
export function receive(store: Store, table: Table, rows: SyncedRow[]): Promise<number> {
  return store.change(async (records) => {
    const times = await records.lastChanges(
      table,
      rows.map(({ id }) => id),
    );
    const newer = rows.filter((row) => row.updated_at > (times.get(row.id) ?? -1));
    const saved = newer.filter((row) => !row.deleted).map((row) => fromRow(table, row));
    const removed = newer.filter((row) => row.deleted && times.has(row.id)).map(({ id }) => id);

    // The same edit on both sides: this device's own. What others wrote into its row came back with it.
    const own = rows.filter((row) => row.updated_at === times.get(row.id));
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
    await records.remove(table, removed, 'backend');
    return saved.length + removed.length;
  });
}

/** Of rows known by their times alone: the ids of those that this device has to read. */
export function missing(store: Store, table: Table, rows: SyncedRow[]): Promise<string[]> {
  return store.change(async (records) => {
    const ids = rows.map(({ id }) => id);
    const times = await records.lastChanges(table, ids);
    const known = (row: SyncedRow) => times.get(row.id) ?? (row.deleted ? Infinity : -1);
    return rows.filter((row) => row.updated_at > known(row)).map(({ id }) => id);
  });
}
