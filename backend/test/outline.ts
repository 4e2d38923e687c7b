/*
 * Describes a database as a sorted list of text lines, so that two of them can be compared by
 * comparing lists. One large query reads the structure from the Postgres catalogs, one line for
 * each thing found, and a query for each table then adds its rows. It belongs on a database that
 * has just been migrated, since every row added in use would show up as a difference.
 */
import type { Queryable } from '../src/types';

/** What differs from one making of a database to the next, and says nothing about it. */
const BY_CHANCE = ['created_at', 'updated_at'];

/**
 * All that migrations make, as sorted lines of text: tables, rights, rules, procedures, and the rows that are there from
 * the start. Two databases with the same lines behave alike. The order of columns, the
 * names of indexes and the comments inside procedures say nothing.
 */
export async function outlineOf(db: Queryable): Promise<string[]> {
  // Rights that were not touched are null in the catalog, so the built-in defaults stand in for
  // them and granting just those changes nothing; they are sorted because their order depends on
  // the order of the grants. A null elsewhere becomes empty text in format instead of losing the
  // line. Constraints for not null are left out, as the column lines already tell it, and so are
  // functions that came with an extension. Function texts have each run of blanks, with the
  // comments after it, reduced to one blank. Backslashes are doubled because this is a template
  // string.
  const rows = await db.query<{ line: string }>(`
    with mine as (
      select oid, nspname from pg_namespace
       where nspname !~ '^pg_|^information_schema$|^supabase_migrations$'
    ), relations as (
      select c.*, nspname || '.' || relname as name from pg_class c join mine on mine.oid = relnamespace
    )
    select format('schema %s %s', nspname, (select string_agg(a::text, ' ' order by a::text)
                                             from unnest(coalesce(nspacl, acldefault('n', nspowner))) a)) as line
      from pg_namespace where oid in (select oid from mine)
    union all
    select format('extension %s', extname) from pg_extension
    union all
    select format('relation %s %s security %s %s options %s rights %s', name, relkind, relrowsecurity, relforcerowsecurity,
                  reloptions, (select string_agg(a::text, ' ' order by a::text)
                                 from unnest(coalesce(relacl, acldefault('r', relowner))) a))
      from relations where relkind in ('r', 'p', 'v', 'm', 'S')
    union all
    select format('column %s.%s %s not null %s default %s identity %s generated %s rights %s', name, attname,
                  format_type(atttypid, atttypmod), attnotnull, pg_get_expr(adbin, adrelid), attidentity, attgenerated, attacl)
      from relations join pg_attribute on attrelid = relations.oid
      left join pg_attrdef on adrelid = attrelid and adnum = attnum
     where attnum > 0 and not attisdropped and relkind in ('r', 'p', 'v', 'm', 'c')
    union all
    select format('view %s %s', name, pg_get_viewdef(oid)) from relations where relkind in ('v', 'm')
    union all
    select format('constraint %s %s %s', conrelid::regclass, conname, pg_get_constraintdef(oid))
      from pg_constraint where connamespace in (select oid from mine) and contype <> 'n'
    union all
    select format('index %s', regexp_replace(pg_get_indexdef(indexrelid), 'INDEX \\S+', 'INDEX')) from pg_index join relations on relations.oid = indexrelid
    union all
    select format('trigger %s %s', tgenabled, pg_get_triggerdef(oid)) from pg_trigger where not tgisinternal
    union all
    select format('policy %s.%s %s %s %s for %s to %s using %s check %s', schemaname, tablename, policyname, permissive, '',
                  cmd, roles, qual, with_check) from pg_policies
    union all
    select format('function %s rights %s %s', p.oid::regprocedure,
                  (select string_agg(a::text, ' ' order by a::text)
                     from unnest(coalesce(proacl, acldefault('f', proowner))) a), 
                  regexp_replace(pg_get_functiondef(p.oid), '\\s+(--[^\\n]*\\n\\s*)*', ' ', 'g'))
      from pg_proc p join mine on mine.oid = pronamespace
     where prokind in ('f', 'p') and not exists (select from pg_depend where objid = p.oid and deptype = 'e')
    union all
    select format('type %s %s %s', t.oid::regtype, typtype, (select string_agg(enumlabel, ' ' order by enumsortorder)
                                                              from pg_enum where enumtypid = t.oid))
      from pg_type t join mine on mine.oid = typnamespace where typtype in ('e', 'd')
    union all
    select format('published %s %s.%s', pubname, schemaname, tablename) from pg_publication_tables
    union all
    select format('by default %s %s %s %s', defaclrole::regrole, defaclnamespace::regnamespace, defaclobjtype, defaclacl)
      from pg_default_acl
    union all
    select format('comment %s %s', pg_describe_object(classoid, objoid, objsubid), description)
      from pg_description d where classoid = 'pg_class'::regclass and objoid in (select oid from relations)
         or classoid = 'pg_proc'::regclass and objoid in (select oid from pg_proc where pronamespace in (select oid from mine))`);
  const lines = rows.map(({ line }) => line);

  const tables = await db.query<{ name: string }>(
    `select format('%I.%I', schemaname, tablename) as name from pg_tables
      where schemaname !~ '^pg_|^information_schema$|^supabase_migrations$'`,
  );
  for (const { name } of tables) {
    // A table name can't be a parameter, but the list of columns to drop can, written as the
    // Postgres array {created_at,updated_at}. As jsonb a row has its keys in an order of its own,
    // so the order of the columns does not show.
    const kept = await db.query<{ row: string }>(
      `select (to_jsonb(t) - $1::text[])::text as row from ${name} t`,
      [`{${BY_CHANCE.join()}}`],
    );
    // Equal rows give equal lines, and both are kept, so a row that was inserted twice is noticed.
    lines.push(...kept.map(({ row }) => `row of ${name} ${row}`));
  }
  // Neither query promises an order, so it is made here. Sorting in JavaScript goes by character
  // codes and does not depend on the collation of either database.
  return lines.sort();
}
