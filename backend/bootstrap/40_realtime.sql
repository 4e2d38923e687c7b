-- The change feed. Hosted it reads the write-ahead log; here each table of the publication tells of its own changes.

create schema if not exists realtime;

-- Tells which rows a statement changed, by their keys alone: a message may hold 8000 bytes. Whoever listens reads
-- the rows under the row policies.
create or replace function realtime.announce() returns trigger language plpgsql set search_path = '' as $$
declare
  message text;
begin
  for message in execute format(
    'select json_build_object(''schema'', $1, ''table'', $2, ''type'', $3, ''keys'', json_agg(key))
     from (select json_build_object(%s) as key, (row_number() over () - 1) / 25 as part from changed) keys
     group by part', tg_argv[0])
    using tg_table_schema, tg_table_name, tg_op
  loop
    -- An oversized key must not refuse the write; the devices find such a row with their next sync.
    if octet_length(message) < 8000 then perform pg_notify('realtime', message); end if;
  end loop;
  return null;
end $$;

-- Makes every table of the publication announce its changes; called after the migrations, which add tables to it and
-- leave deletions out.
create or replace function realtime.watch_publication() returns void language plpgsql set search_path = '' as $$
declare
  watched record;
  event text;
begin
  for watched in
    select format('%I.%I', schemaname, tablename) as name, string_agg(format('%L, %I', attname, attname), ', ') as key
    from pg_publication_tables
    join pg_index on indrelid = format('%I.%I', schemaname, tablename)::regclass and indisprimary
    join pg_attribute on attrelid = indrelid and attnum = any (indkey)
    where pubname = 'supabase_realtime'
    group by schemaname, tablename
  loop
    foreach event in array array['insert', 'update'] loop
      execute format(
        'create or replace trigger realtime_%1$s after %1$s on %2$s referencing new table as changed
         for each statement execute function realtime.announce(%3$L)',
        event, watched.name, watched.key);
    end loop;
  end loop;
end $$;
