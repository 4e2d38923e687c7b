/*
 * Migrates an embedded database, reads its tables and functions from the PostgreSQL catalogue and
 * renders them as one TypeScript module. The catalogue queries deliver plain field lists, which
 * small string builders turn into type text, and prettier formats the whole. The result is written
 * to the target file, or with `--check` compared to it. An SQL type without a known counterpart
 * stops the run before anything is written.
 */
import { readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';

import { format, resolveConfig } from 'prettier';

import { openEmbedded } from './db';
import { migrate } from './migrate';
import type { Db } from './types';

/** Writes what the migrations make of the database as types for the app's client; `--check` only compares. */
async function main(file: string): Promise<void> {
  const db = await openEmbedded();
  await migrate(db);
  // Formatted with the settings that hold for the target file, since the check compares text
  // exactly and a difference in layout alone would fail it.
  const text = await format(await describe(db), { ...(await resolveConfig(file)), parser: 'typescript' });
  await db.close();
  if (!process.argv.includes('--check')) return writeFile(file, text);
  // A file that can't be read counts as empty and so as outdated.
  if (text !== (await readFile(file, 'utf8').catch(() => ''))) {
    throw new Error(
      'lib/database.types.ts is older than the migrations; backend/src/schemaTypes.ts writes it anew.',
    );
  }
}

interface Field {
  name: string;
  type: string;
  nullable: boolean;
  /** May be left out of a new row or a call. */
  optional: boolean;
}

/**
 * `returns` matters when `columns` is null; `many` marks a function that returns a set.
 */
interface Procedure {
  name: string;
  args: Field[];
  returns: string;
  /** The columns of an answer that is a table. */
  columns: Field[] | null;
  many: boolean;
}

async function describe(db: Db): Promise<string> {
  // A column may be left out of a new row if it takes null, has a default or is an identity: `id
  // uuid not null default …` is optional but not nullable, `title text not null` is neither.
  // Sorting by name keeps the output independent of the order in which migrations added columns.
  const tables = await db.query<{ name: string; columns: Field[] }>(
    `select t.relname as name, json_agg(json_build_object(
              'name', a.attname, 'type', format_type(a.atttypid, null), 'nullable', not a.attnotnull,
              'optional', not a.attnotnull or a.atthasdef or a.attidentity <> '') order by a.attname) as columns
       from pg_class t join pg_attribute a on a.attrelid = t.oid and a.attnum > 0 and not a.attisdropped
      where t.relnamespace = 'public'::regnamespace and t.relkind in ('r', 'p')
      group by t.relname order by t.relname`,
  );
  // PostgreSQL leaves proallargtypes and proargmodes null when a function has input arguments
  // alone, hence the fallbacks. Defaults belong to the last inputs: with three arguments and one
  // default, place 3 > 3 - 1 is optional. A function without arguments survives through the left
  // join and gets an empty list, while `columns` stays null without output arguments, which tells
  // the renderer to use the return type.
  const procedures = await db.query<Procedure>(
    `select p.proname as name, format_type(p.prorettype, null) as returns, p.proretset as many,
            coalesce(json_agg(json_build_object('name', a.name, 'type', format_type(a.type, null), 'nullable', true,
              'optional', a.place > p.pronargs - p.pronargdefaults) order by a.place)
              filter (where a.mode in ('i', 'b', 'v')), '[]') as args,
            json_agg(json_build_object('name', a.name, 'type', format_type(a.type, null), 'nullable', false,
              'optional', false) order by a.place) filter (where a.mode in ('o', 't')) as columns
       from pg_proc p
       left join unnest(p.proargnames, coalesce(p.proallargtypes, p.proargtypes::oid[]),
              coalesce(p.proargmodes, array_fill('i'::"char", array[p.pronargs]))) with ordinality
              as a(name, type, mode, place) on true
      where p.pronamespace = 'public'::regnamespace and p.prokind = 'f' and p.prorettype <> 'trigger'::regtype
      group by p.oid, p.proname, p.prorettype, p.proretset, p.pronargs, p.pronargdefaults
      order by p.proname`,
  );
  return `// Written by backend/src/schemaTypes.ts out of the migrations.

    export type Json = string | number | boolean | null | { [key: string]: Json | undefined } | Json[];

    /** \`Needed\` names the columns that a new row must give. */
    type Table<Row, Needed extends keyof Row> = {
      Row: Row;
      Insert: Pick<Row, Needed> & Partial<Row>;
      Update: Partial<Row>;
      Relationships: [];
    };

    export type Database = {
      public: {
        Tables: {${tables.map(({ name, columns }) => `${name}: ${tableType(columns)};`).join('\n')}};
        Views: Record<never, never>;
        Functions: ${procedures.length > 0 ? `{${procedures.map(procedureType).join('\n')}}` : 'Record<never, never>'};
      };
    };

    /** A row of a table, as it is read. */
    export type Tables<Name extends keyof Database['public']['Tables']> =
      Database['public']['Tables'][Name]['Row'];`;
}

/**
 * A row that is read has all its columns, so the question marks are dropped there and the required
 * names go into the second parameter. An optional id and a required title give `Table<{ id:
 * string; title: string; }, 'title'>`.
 */
function tableType(columns: Field[]): string {
  const needed = columns.filter((column) => !column.optional).map((column) => `'${column.name}'`);
  const row = recordType(columns.map((column) => ({ ...column, optional: false })));
  return `Table<${row}, ${needed.join(' | ') || 'never'}>`;
}

/**
 * `returns table(day date, hits integer)` becomes `{ day: string; hits: number; }[]`, and `returns
 * setof text` becomes `string[]`.
 */
function procedureType({ name, args, returns, columns, many }: Procedure): string {
  const result = columns ? recordType(columns) : typeOf(returns);
  return `${name}: { Args: ${args.length > 0 ? recordType(args) : 'never'}; Returns: ${result}${many ? '[]' : ''} };`;
}

function recordType(fields: Field[]): string {
  const lines = fields.map(
    ({ name, type, nullable, optional }) =>
      `${name}${optional ? '?' : ''}: ${typeOf(type)}${nullable ? ' | null' : ''};`,
  );
  return `{\n${lines.join('\n')}\n}`;
}

/** As the type arrives in JSON. */
function typeOf(type: string): string {
  if (type.endsWith('[]')) return `${typeOf(type.slice(0, -2))}[]`;
  const known = Object.entries(types).find(([, names]) => names.includes(type));
  if (!known) throw new Error(`No TypeScript type is known for ${type}.`);
  return known[0];
}

/**
 * Keys are TypeScript types, values the names that format_type gives without a modifier, so a
 * `numeric(10,2)` column is found under `numeric`.
 */
const types = {
  number: ['smallint', 'integer', 'bigint', 'numeric', 'real', 'double precision'],
  string: [
    'text',
    'uuid',
    'date',
    'time without time zone',
    'timestamp without time zone',
    'timestamp with time zone',
  ],
  boolean: ['boolean'],
  Json: ['json', 'jsonb'],
  undefined: ['void'],
};

// A failure or an outdated file ends with exit code 1, which a calling script can test.
main(path.resolve(__dirname, '../../lib/database.types.ts')).catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
