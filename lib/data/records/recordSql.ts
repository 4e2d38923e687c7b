import { columnOf } from '@/lib/data/documents/kindOf';

import type { RecordOf, Table } from './';

/*
 * Records cross into the database and back as JSON, one text for any number of them: value by value it takes a
 * phone several times as long.
 */

/** The fields that have a column, with what an empty one is read as. The others lie together in `extra`. */
const COLUMNS: { [T in Table]: { [Field in keyof RecordOf[T]]?: string | null } } = {
  clients: {
    id: null,
    name: null,
    phone: null,
    service: `''`,
    avgValue: '0',
    frequencyDays: '30',
    notes: `''`,
    sample: '0',
    createdAt: '0',
    updatedAt: '0',
  },
  appointments: {
    id: null,
    clientId: null,
    date: null,
    time: null,
    service: `''`,
    value: '0',
    status: `'Agendado'`,
    payment: `'Pendente'`,
    sample: '0',
    createdAt: '0',
    updatedAt: '0',
  },
};

/** The fields that have a column. */
export const columnsOf = (table: Table): string[] => Object.keys(COLUMNS[table]);

/** Writes the records of a JSON list, in place of those with the same ids. */
export function writeSql(table: Table): string {
  const fields = columnsOf(table);
  const values = fields.map((field) =>
    field === 'sample' ? `coalesce(value ->> '$.sample', 0)` : `value ->> '$.${field}'`,
  );
  const extra = `json_remove(value, ${fields.map((field) => `'$.${field}'`).join()})`;
  // In its binary form a record is parsed once, and not again for each of its fields.
  return `with given as materialized (select jsonb(value) as value from json_each(?))
    insert or replace into ${table} (${fields.map(columnOf).join()}, extra) select ${values.join()}, ${extra} from given`;
}

/** A row as the JSON text of its record. */
export function recordSql(table: Table): string {
  const fields = Object.entries<string | null>(COLUMNS[table]).map(([field, empty]) => {
    const value = empty === null ? columnOf(field) : `coalesce(${columnOf(field)}, ${empty})`;
    return `'${field}', ${field === 'sample' ? `json(iif(${value}, 'true', 'false'))` : value}`;
  });
  // Two objects become one by their texts; a merge by the database would lose the fields that are null.
  return `rtrim(json_object(${fields.join()}), '}') || iif(length(extra) > 2, ',' || substr(extra, 2), '}')`;
}
