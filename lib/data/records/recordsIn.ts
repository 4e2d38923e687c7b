import { after, type Clock } from '@/lib/data/clock';
import { edited, isUnchanged, type Here, type Unsent } from '@/lib/data/sync/unsent';
import { writeDeleted, writeUnsent } from '@/lib/data/sync/unsentSql';
import type { SqlValue, Statements } from '@/native/sqlQueue';

import { recordSql, writeSql } from './recordSql';

import type { RecordOf, Stamped, Table } from './';

/** What a piece of work changed, by id; null stands for a removed record. */
export type Changes = { [T in Table]: Map<string, RecordOf[T] | null> };

/** A record before it is saved: the time of the change is added, which is also that of a new one. */
type Draft<T extends Table> = Omit<RecordOf[T], 'createdAt' | 'updatedAt'> & Partial<Stamped>;

/** The records as they are at this moment, inside one transaction. */
export interface Records {
  /** What is here of each of them. */
  read<T extends Table>(table: T, ids: string[]): Promise<Map<string, Here<RecordOf[T]>>>;
  /** Ids of all records, or of those with this value in a column. */
  ids(table: Table, column?: 'client_id' | 'sample', value?: SqlValue): Promise<string[]>;
  /** Keeps of each record what `next` makes of it; the same object leaves it alone. Gives how many became others. */
  update<T extends Table>(
    table: T,
    ids: string[],
    next: (here: Here<RecordOf[T]>, id: string) => Here<RecordOf[T]>,
  ): Promise<number>;
  /** Changes records by what each of them is now; without a draft one is left alone. Gives those that were saved. */
  save<T extends Table>(
    table: T,
    ids: string[],
    draft: (before: RecordOf[T] | null, id: string) => Draft<T> | null | undefined,
  ): Promise<RecordOf[T][]>;
  /**
   * Takes records as they are given. One that is here in just that way is left alone. Copies take nobody's place: what
   * other devices have changed in them since stays.
   */
  take<T extends Table>(table: T, given: RecordOf[T][], areCopies?: boolean): Promise<void>;
  /** Gives those that were removed. */
  remove<T extends Table>(table: T, ids: string[]): Promise<RecordOf[T][]>;
  /** Brings removed records back. One that is there again, because someone else changed it later, stays as it is. */
  restore<T extends Table>(table: T, removed: RecordOf[T][]): Promise<void>;
}

export function recordsIn(tx: Statements, clock: Clock, changes: Changes): Records {
  const records: Records = {
    async read<T extends Table>(table: T, ids: string[]) {
      interface Row {
        id: string;
        record: string | null;
        mark: string | null;
        deletedAt: number | null;
      }
      const rows = await tx.all<Row>(
        `with given as (select value as key from json_each(?1))
         select key as id, (select ${recordSql(table)} from ${table} where id = key) as record,
                (select state from unsent where store = ?2 and id = key) as mark,
                (select at from deletions where store = ?2 and id = key) as deletedAt
         from given`,
        [JSON.stringify(ids), table],
      );
      return new Map(
        rows.map(({ id, record: text, mark, deletedAt }): [string, Here<RecordOf[T]>] => {
          const record = text === null ? null : (JSON.parse(text) as RecordOf[T]);
          const unsent = mark === null ? undefined : (JSON.parse(mark) as Unsent);
          return [id, { record, at: unsent?.at ?? record?.updatedAt ?? deletedAt ?? 0, unsent }];
        }),
      );
    },

    async ids(table, column, value = null) {
      const where = column ? `where ${column} = ?` : '';
      const rows = await tx.all<{ id: string }>(`select id from ${table} ${where}`, column ? [value] : []);
      return rows.map(({ id }) => id);
    },

    async update(table, ids, next) {
      const before = await records.read(table, ids);
      const changed = [...before].flatMap(([id, here]) => {
        const now = next(here, id);
        return now === here ? [] : { id, ...now, before: here };
      });
      const others = changed.filter(({ record, before }) => record !== before.record);
      const saved = others.flatMap(({ record }) => record ?? []);
      const removed = changed.filter(({ record }) => !record);
      if (saved.length > 0) await tx.run(writeSql(table), [JSON.stringify(saved)]);
      if (removed.length > 0) {
        const gone = JSON.stringify(removed.map(({ id }) => id));
        await tx.run(`delete from ${table} where id in (select value from json_each(?))`, [gone]);
        await writeDeleted(tx, table, removed);
      }
      await writeUnsent(
        tx,
        table,
        changed.filter(({ unsent, before }) => unsent || before.unsent),
      );
      for (const { id, record } of others) changes[table].set(id, record);
      return others.length;
    },

    async save<T extends Table>(table: T, ids: string[], draft: Parameters<typeof records.save<T>>[2]) {
      const saved: RecordOf[T][] = [];
      const now = clock();
      await records.update(table, ids, (here, id) => {
        const given = draft(here.record, id);
        if (!given) return here;
        const at = after(here.at, now);
        // The types can't follow that a draft with its times is a record.
        const record = {
          ...given,
          createdAt: given.createdAt ?? at,
          updatedAt: at,
        } as unknown as RecordOf[T];
        saved.push(record);
        return edited(here, { record, at });
      });
      return saved;
    },

    async take(table, given, areCopies = false) {
      const now = clock();
      const all = new Map(given.map((record) => [record.id, record]));
      await records.update(table, [...all.keys()], (here, id) => {
        const one = all.get(id)!;
        if (here.record && isUnchanged(here.record, one)) return here;
        const at = after(here.at, now);
        const record = { ...one, createdAt: one.createdAt ?? at, updatedAt: at };
        return edited(here, { record, at, copyOf: areCopies ? one.updatedAt : undefined });
      });
    },

    async remove<T extends Table>(table: T, ids: string[]) {
      const removed: RecordOf[T][] = [];
      const now = clock();
      await records.update(table, ids, (here) => {
        if (!here.record) return here;
        removed.push(here.record);
        return edited(here, { record: null, at: after(here.at, now) });
      });
      return removed;
    },

    async restore(table, removed) {
      const now = clock();
      const gone = new Map(removed.map((record) => [record.id, record]));
      await records.update(table, [...gone.keys()], (here, id) => {
        if (here.record) return here;
        return edited(here, { record: gone.get(id)!, at: after(here.at, now), isBack: true });
      });
    },
  };
  return records;
}
