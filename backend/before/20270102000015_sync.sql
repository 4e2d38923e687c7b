-- Nothing is written over a version that its writer has not seen, where two can be joined; and a device asks once for
-- all tables whether there is anything new.

-- A device that joins what two people wrote sends, as `synced_at`, the `updated_at` of the version that it joined with
-- (-1 without any). If the row has another one by now, it is passed over: the device reads it, joins and sends again.
create or replace function private.keep_newer() returns trigger language plpgsql set search_path = '' as $$
declare
  stamp bigint := extract(epoch from clock_timestamp()) * 1000;
  joined text[];
begin
  if tg_op = 'INSERT' then
    -- On conflict an update follows, and finds this stamp in the row. What was given in its place is handed on.
    if new.synced_at <> 0 then
      perform set_config('velmora.joined', stamp || ' ' || new.synced_at, true);
    end if;
  else
    joined := string_to_array(current_setting('velmora.joined', true), ' ');
    if new.synced_at = joined[1]::bigint and old.updated_at <> joined[2]::bigint then
      return null;
    end if;
    new.synced_at := old.synced_at;
    -- An older edit, or the same one again: nothing is written, no device is woken.
    if new.updated_at < old.updated_at or new is not distinct from old then
      return null;
    end if;
    -- A client's answer, or two edits in one millisecond: newer for every device.
    if new.updated_at = old.updated_at then
      new.updated_at := old.updated_at + 1;
    end if;
    stamp := greatest(stamp, old.synced_at + 1);
  end if;
  new.synced_at := stamp;
  return new;
end $$;

-- Which of the tables that a device follows have something new for it. For each it tells, under a name of its own:
--   table  the table
--   since  the stamp until which it knows every row
--   known  the sum of what the stamps known after that lie beyond it
--   total  if it is time to compare the whole table: the sum of the change times of what it has, shortened
create function public.sync_news(p_marks jsonb) returns jsonb language plpgsql stable set search_path = '' as $$
declare
  mark record;
  since bigint;
  here numeric;
  news text[] := '{}';
  other text[] := '{}';
begin
  for mark in select key as name, value as it from jsonb_each(p_marks) loop
    since := mark.it ->> 'since';
    -- A table that isn't there yet counts as news: reading it tells what is wrong.
    here := null;
    if to_regclass(format('public.%I', mark.it ->> 'table')) is not null then
      execute format('select coalesce(sum(synced_at - $1), 0) from public.%I where synced_at > $1', mark.it ->> 'table')
        into here using since;
    end if;
    if here is distinct from (mark.it ->> 'known')::numeric then
      news := news || mark.name;
    end if;
    if mark.it ->> 'total' is not null and here is not null then
      execute format('select coalesce(sum(updated_at %% 1000003), 0) from public.%I where not deleted', mark.it ->> 'table')
        into here;
      if here <> (mark.it ->> 'total')::numeric then
        other := other || mark.name;
      end if;
    end if;
  end loop;
  -- The time of the snapshot that all of this was read in.
  return jsonb_build_object('now', floor(extract(epoch from now()) * 1000), 'news', news, 'other', other);
end $$;
grant execute on function public.sync_news to authenticated;
