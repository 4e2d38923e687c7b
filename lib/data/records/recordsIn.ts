import { after, type Clock } from '@/lib/data/clock';
import { groupBy } from '@/lib/data/groupBy';
import type { SqlValue, Statements } from '@/native/sqlQueue';

import { dropPending, lastChanges, noteDelete, noteLost, notePut, rememberDeleted } from './outbox';
import { recordSql, writeSql } from './recordSql';

import type { RecordOf, Table } from './';

/** What a piece of work changed, by id; null stands for a removed record. */
export type Changes = { [T in Table]: Map<string, RecordOf[T] | null> };

/**
 * Where a change comes from. One made `here` waits in the outbox, with the record's own `updatedAt`. An `undo` brings
 * back a deleted record and leaves alone what its client answered meanwhile. A `backup` keeps the old times of its
 * records and still counts as a change made now. What comes from the `backend` takes the place of what waits.
 */
type Origin = 'here' | 'undo' | 'backup' | 'backend';

/** The records as they are at this moment, inside one transaction. */
export interface Records {
  find<T extends Table>(table: T, ids: string[]): Promise<Map<string, RecordOf[T]>>;
  /** Ids of all records, or of those with this value in a column. */
  ids(table: Table, column?: 'client_id' | 'sample', value?: SqlValue): Promise<string[]>;
  put<T extends Table>(table: T, records: RecordOf[T][], origin?: Origin): Promise<void>;
  remove(table: Table, ids: string[]): Promise<void>;
  /** Removes what was deleted elsewhere at these times. */
  drop(table: Table, deleted: [id: string, at: number][]): Promise<void>;
  /** When each of them was last changed or deleted, as far as this device knows. */
  lastChanges(table: Table, ids: string[]): Promise<Map<string, number>>;
  /** The time for a change of this record made now: after its last one. */
  now(table: Table, id: string): Promise<number>;
  /** The same for several; each has its own. */
  times(table: Table, ids: string[]): Promise<(id: string) => number>;
  /** Puts into the outbox what the backend has lost, by the change time of each row that it has. Gives their number. */
  sendLost(table: Table, theirs: Map<string, number>): Promise<number>;
}

export function recordsIn(tx: Statements, clock: Clock, changes: Changes): Records {
  const times = async (table: Table, ids: string[]): Promise<(id: string) => number> => {
    const last = await lastChanges(tx, table, ids);
    const now = clock();
    return (id) => after(last.get(id), now);
  };
  const takeOut = async (table: Table, deleted: [id: string, at: number][]) => {
    await rememberDeleted(tx, table, deleted);
    const ids = deleted.map(([id]) => id);
    await tx.run(`delete from ${table} where id in (select value from json_each(?))`, [JSON.stringify(ids)]);
    for (const id of ids) changes[table].set(id, null);
  };
  return {
    now: async (table, id) => (await times(table, [id]))(id),
    times,
    lastChanges: (table, ids) => lastChanges(tx, table, ids),
    sendLost: (table, theirs) => noteLost(tx, table, theirs),

    async find<T extends Table>(table: T, ids: string[]) {
      const rows = await tx.all<{ record: string }>(
        `select ${recordSql(table)} as record from ${table} where id in (select value from json_each(?))`,
        [JSON.stringify(ids)],
      );
      const found = rows.map((row) => JSON.parse(row.record) as RecordOf[T]);
      return new Map(found.map((record) => [record.id, record]));
    },

    async ids(table, column, value = null) {
      const where = column ? `where ${column} = ?` : '';
      const rows = await tx.all<{ id: string }>(`select id from ${table} ${where}`, column ? [value] : []);
      return rows.map(({ id }) => id);
    },

    async put(table, records, origin = 'here') {
      if (records.length === 0) return;
      const json = JSON.stringify(records);
      const ids = records.map(({ id }) => id);
      if (origin === 'backend') await dropPending(tx, table, ids);
      else if (origin === 'backup') {
        const timeOf = await times(table, ids);
        for (const [at, changed] of groupBy(records, ({ id }) => timeOf(id)))
          await notePut(tx, table, JSON.stringify(changed), { at });
      } else await notePut(tx, table, json, { broughtBack: origin === 'undo' });
      await tx.run(writeSql(table), [json]);
      for (const record of records) changes[table].set(record.id, record);
    },

    async remove(table, ids) {
      if (ids.length === 0) return;
      const timeOf = await times(table, ids);
      const deleted = ids.map((id): [string, number] => [id, timeOf(id)]);
      await noteDelete(tx, table, deleted);
      await takeOut(table, deleted);
    },

    async drop(table, deleted) {
      if (deleted.length === 0) return;
      await dropPending(
        tx,
        table,
        deleted.map(([id]) => id),
      );
      await takeOut(table, deleted);
    },
  };
}
