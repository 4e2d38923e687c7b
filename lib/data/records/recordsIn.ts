import type { Clock } from '@/lib/data/clock';
import type { SqlValue, Statements } from '@/native/sqlQueue';

import { dropPending, lastChanges, noteDelete, notePut } from './outbox';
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
  remove(table: Table, ids: string[], origin?: 'here' | 'backend'): Promise<void>;
  /** When each of them was last changed here: known records, and changes that still wait. */
  lastChanges(table: Table, ids: string[]): Promise<Map<string, number>>;
  /** The time for a change of these records: after the last one of each. */
  now(table: Table, ids: string[]): Promise<number>;
}

export function recordsIn(tx: Statements, clock: Clock, changes: Changes): Records {
  const now = async (table: Table, ids: string[]): Promise<number> => {
    const times = await lastChanges(tx, table, ids);
    return clock([...times.values()].reduce((a, b) => Math.max(a, b), 0));
  };
  return {
    now,
    lastChanges: (table, ids) => lastChanges(tx, table, ids),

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
      else {
        const at = origin === 'backup' ? await now(table, ids) : null;
        await notePut(tx, table, json, { at, broughtBack: origin === 'undo' });
      }
      await tx.run(writeSql(table), [json]);
      for (const record of records) changes[table].set(record.id, record);
    },

    async remove(table, ids, origin = 'here') {
      if (ids.length === 0) return;
      if (origin === 'backend') await dropPending(tx, table, ids);
      else await noteDelete(tx, table, ids, await now(table, ids));
      const json = JSON.stringify(ids);
      await tx.run(`delete from ${table} where id in (select value from json_each(?))`, [json]);
      for (const id of ids) changes[table].set(id, null);
    },
  };
}
