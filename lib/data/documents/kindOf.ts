import type { Content, Stamped } from '@/lib/data/records';
import { same } from '@/lib/data/same';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import type { Database, Json } from '@/lib/database.types';

import type { DocumentKind } from './documentRows';
import type { Shape } from './shape';

/**
 * One kind of documents and its table. Fields and columns differ only in their spelling (`unitCost`, `unit_cost`), so
 * a list of names says it all; what lies inside a column keeps its spelling.
 *
 *     interface Trip extends Stamped { date: Day; km: number; plate?: string | null; tags?: string[] }
 *
 *     export const TRIPS = kindOf<Trip>()({
 *       key: 'trips',
 *       table: 'trips',
 *       fields: ['date', 'km', 'plate', 'tags'],
 *       defaults: { tags: [] },
 *     });
 *
 * It does not compile while a field of the document is missing, or has no column of its type.
 */
export const kindOf =
  <T extends Stamped>() =>
  <Table extends SyncedTable, Sent extends Fitting<T, Table>, Read extends Fitting<T, Table> = never>(
    given: {
      /** Names the list on this device and its syncer. */
      key: string;
      table: Table;
      /** What travels both ways. */
      fields: readonly Sent[];
      /** What only the backend writes. */
      readOnly?: readonly Read[];
      /** Which of these open a page to whoever has them. */
      pageKeys?: readonly Read[];
      /** Given, these alone are always there: the others are left out while they say nothing. */
      always?: readonly string[];
      /** How it is joined when two devices changed it without knowing of each other. */
      shape?: Shape<T>;
      alongWith?: DocumentKind<T>['alongWith'];
      decided?: DocumentKind<T>['decided'];
    } & Defaults<T, Table> &
      // Names the fields that would travel nowhere: nobody can give them.
      Record<Exclude<keyof Content<T>, Sent | Read>, never>,
  ): DocumentKind<T> => {
    const { key, table, fields, readOnly = [], pageKeys, alongWith, decided, always } = given;
    const defaults: Record<string, unknown> = given.defaults ?? {};
    const shape: Shape<T> = { ...given.shape, unset: { ...defaults, ...given.shape?.unset } };
    const sent = pairs(fields);
    const made = pairs(readOnly);
    const all = [...sent, ...made];
    return {
      key,
      table,
      readOnly: made.length > 0 ? made : undefined,
      pageKeys,
      // Both go through thousands of documents: `Object.fromEntries` would take five times as long.
      toRow(document) {
        const values = document as unknown as Record<string, unknown>;
        const row: Record<string, unknown> = {};
        for (const [name, column] of sent) {
          const value = always && values[name] === '' ? null : values[name];
          row[column] = value ?? defaults[name] ?? null;
        }
        return row;
      },
      fromRow(row: SyncedRow) {
        const content: Record<string, unknown> = {};
        for (const [name, column] of all) {
          const absent = defaults[name] ?? null;
          const value = row[column] ?? absent;
          if (!always || always.includes(name) || !same(value, absent)) content[name] = value;
        }
        // The types above have compared each field with its column.
        return content as unknown as Content<T>;
      },
      shape,
      alongWith,
      decided,
    };
  };

const pairs = (names: readonly string[]) => names.map((name) => [name, columnOf(name)] as const);

/** Columns that are spelled in another way than their fields. */
const SPELLED = { noShowFee: 'noshow_fee' } as const;

export const columnOf = (name: string): string =>
  (SPELLED as Record<string, string>)[name] ?? name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);

type Tables = Database['public']['Tables'];

/** Columns that every synced table has, filled in by the store and the backend. */
interface CommonColumns {
  id: string;
  user_id: string;
  deleted: boolean;
  created_at: number;
  updated_at: number;
  synced_at: number;
  versions: number[];
}

type SyncedTable = {
  [Name in keyof Tables]: Tables[Name]['Row'] extends CommonColumns ? Name : never;
}[keyof Tables];

type ColumnOf<Name extends string> = Name extends keyof typeof SPELLED
  ? (typeof SPELLED)[Name]
  : ColumnName<Name>;

type ColumnName<Name extends string> = Name extends `${infer First}${infer Rest}`
  ? `${First extends Lowercase<First> ? First : `_${Lowercase<First>}`}${ColumnName<Rest>}`
  : '';

/** What its column holds; never, when the table has none. */
type Column<Table extends SyncedTable, Name> = Name extends string
  ? ColumnOf<Name> extends Exclude<keyof Tables[Table]['Row'], keyof CommonColumns>
    ? Tables[Table]['Row'][ColumnOf<Name>]
    : never
  : never;

/** The fields of a document that have a column of their type. */
type Fitting<T extends Stamped, Table extends SyncedTable> = {
  [Name in keyof Content<T>]-?: [NonNullable<Content<T>[Name]>] extends [Column<Table, Name>] ? Name : never;
}[keyof Content<T>] &
  string;

/** The fields that may be absent while their column may not. Of JSON the types don't say whether it may. */
type Unsaid<T extends Stamped, Table extends SyncedTable> = {
  [Name in keyof Content<T>]-?: [Extract<Content<T>[Name], null | undefined>] extends [never]
    ? never
    : null extends Column<Table, Name>
      ? Json extends Column<Table, Name>
        ? Name
        : never
      : Name;
}[keyof Content<T>];

type Defaults<T extends Stamped, Table extends SyncedTable> = [Unsaid<T, Table>] extends [never]
  ? { defaults?: Partial<Content<T>> }
  : {
      /** Stands for what was never given: needed where the table has no null. */
      defaults: Filled<T, Table> & Partial<Content<T>>;
    };

type Filled<T extends Stamped, Table extends SyncedTable> = {
  [Name in Unsaid<T, Table>]: NonNullable<Content<T>[Name]> | Extract<Column<Table, Name>, null>;
};
