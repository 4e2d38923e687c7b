import type { Appointment, Client, Table } from './';

/*
 * Records cross into the database and back as JSON, one text for any number of them: value by value it takes a
 * phone several times as long.
 */

/** The fields that have a column, and what an empty one is read as. The others lie together in `extra`. */
const CLIENT = {
  id: ['id'],
  name: ['name'],
  phone: ['phone'],
  service: ['service', `''`],
  avgValue: ['avg_value', '0'],
  frequencyDays: ['frequency_days', '30'],
  notes: ['notes', `''`],
  sample: ['sample', '0'],
  createdAt: ['created_at', '0'],
  updatedAt: ['updated_at', '0'],
} satisfies Columns<Client>;

const APPOINTMENT = {
  id: ['id'],
  clientId: ['client_id'],
  date: ['date'],
  time: ['time'],
  service: ['service', `''`],
  value: ['value', '0'],
  status: ['status', `'Agendado'`],
  payment: ['payment', `'Pendente'`],
  sample: ['sample', '0'],
  createdAt: ['created_at', '0'],
  updatedAt: ['updated_at', '0'],
} satisfies Columns<Appointment>;

type Columns<R> = { [Field in keyof R]?: [column: string, empty?: string] };
const COLUMNS: Record<Table, Record<string, [column: string, empty?: string]>> = {
  clients: CLIENT,
  appointments: APPOINTMENT,
};

/** The fields that have a column. */
export const columnsOf = (table: Table): string[] => Object.keys(COLUMNS[table]);

/** Writes the records of a JSON list, in place of those with the same ids. */
export function writeSql(table: Table): string {
  const fields = Object.entries(COLUMNS[table]);
  const columns = fields.map(([, [column]]) => column);
  const values = fields.map(([field]) =>
    field === 'sample' ? `coalesce(value ->> '$.sample', 0)` : `value ->> '$.${field}'`,
  );
  const extra = `json_remove(value, ${fields.map(([field]) => `'$.${field}'`).join()})`;
  // In its binary form a record is parsed once, and not again for each of its fields.
  return `with given as materialized (select jsonb(value) as value from json_each(?))
    insert or replace into ${table} (${columns.join()}, extra) select ${values.join()}, ${extra} from given`;
}

/** A row as the JSON text of its record. */
export function recordSql(table: Table): string {
  const fields = Object.entries(COLUMNS[table]).map(([field, [column, empty]]) => {
    const value = empty === undefined ? column : `coalesce(${column}, ${empty})`;
    return `'${field}', ${field === 'sample' ? `json(iif(${value}, 'true', 'false'))` : value}`;
  });
  // Two objects become one by their texts; a merge by the database would lose the fields that are null.
  return `rtrim(json_object(${fields.join()}), '}') || iif(length(extra) > 2, ',' || substr(extra, 2), '}')`;
}
