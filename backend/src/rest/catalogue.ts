/*
 * Looks up tables and procedures of the schema `public` in the system catalogues of Postgres, on
 * each call anew, so a changed schema shows at once. The names and types found here are what later
 * statements are built from: columns are checked against the map and values cast to its types. A
 * name without a match ends in a 404.
 */
import type { Db } from '../types';

import { RestError } from './errors';

/** What requests may name: nothing of theirs reaches a statement that isn't found here first. */
export interface Table {
  name: string;
  /** Each column's type. */
  columns: Map<string, string>;
  /**
   * Empty for a view. Several columns stand in the order of the table, which may differ from that
   * of the index.
   */
  primaryKey: string[];
}

export interface Procedure {
  name: string;
  /** The type of each argument that the request gives. */
  args: Map<string, string>;
  readOnly: boolean;
  returns: 'nothing' | 'value' | 'rows';
}

export async function findTable(db: Db, name: string): Promise<Table> {
  const columns = await db.query<{ name: string; type: string; key: boolean }>(
    `select a.attname as name, format_type(a.atttypid, null) as type, coalesce(a.attnum = any(i.indkey), false) as key
       from pg_class t
       join pg_attribute a on a.attrelid = t.oid and a.attnum > 0 and not a.attisdropped
       left join pg_index i on i.indrelid = t.oid and i.indisprimary
      where t.relnamespace = 'public'::regnamespace and t.relkind in ('r', 'p', 'v') and t.relname = $1
      order by a.attnum`,
    [name],
  );
  if (columns.length === 0) {
    throw new RestError(404, 'PGRST205', `Could not find the table 'public.${name}' in the schema cache`);
  }
  return {
    name,
    columns: new Map(columns.map((column) => [column.name, column.type])),
    primaryKey: columns.filter((column) => column.key).map((column) => column.name),
  };
}

/** The procedure of that name which knows all arguments given and needs no other. */
export async function findProcedure(db: Db, name: string, given: string[]): Promise<Procedure> {
  const candidates = await db.query<{
    names: string[] | null;
    /**
     * Covers input arguments only, so its length tells where they end in `names`.
     */
    types: string[];
    needed: number;
    stable: boolean;
    returns: Procedure['returns'];
  }>(
    `select to_json(p.proargnames) as names,
            (select coalesce(json_agg(format_type(t.oid, null) order by t.place), '[]')
               from unnest(p.proargtypes) with ordinality as t(oid, place)) as types,
            p.pronargs - p.pronargdefaults as needed,
            p.provolatile <> 'v' as stable,
            case when p.proretset then 'rows' when p.prorettype = 'void'::regtype then 'nothing' else 'value' end as returns
       from pg_proc p
      where p.pronamespace = 'public'::regnamespace and p.prokind = 'f' and p.proname = $1`,
    [name],
  );
  for (const candidate of candidates) {
    // Columns of the answer follow the arguments in the same list of names.
    const names = (candidate.names ?? []).slice(0, candidate.types.length);
    const fits = given.every((arg) => names.includes(arg));
    // Postgres lets only trailing arguments have defaults, so the first `needed` names are the
    // required ones. For arguments `a` and `b` with a default on `b`, `needed` is 1: `a` alone
    // fits, `b` alone doesn't. The first candidate that fits is taken.
    if (!fits || !names.slice(0, candidate.needed).every((arg) => given.includes(arg))) continue;
    // Holds just the arguments given; those left out fall to their defaults in the call.
    return {
      name,
      args: new Map(given.map((arg) => [arg, candidate.types[names.indexOf(arg)]!])),
      readOnly: candidate.stable,
      returns: candidate.returns,
    };
  }
  const call = given.length > 0 ? `(${given.join(', ')})` : ' without parameters';
  throw new RestError(
    404,
    'PGRST202',
    `Could not find the function public.${name}${call} in the schema cache`,
  );
}
