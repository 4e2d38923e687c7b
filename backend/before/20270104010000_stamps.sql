-- Devices ask for what was stamped after the rows they know. The clock of a server may be set back, also by half a day:
-- stamps never are.
create sequence private.stamps;

-- After those that were given out before.
do $$
declare
  name text;
  latest bigint;
begin
  for name in select distinct event_object_table from information_schema.triggers where trigger_name = 'keep_newer' loop
    execute format('select max(synced_at) from public.%I', name) into latest;
    perform setval('private.stamps', greatest(latest, nextval('private.stamps')));
  end loop;
end $$;

-- A device sends, as `synced_at`, the `updated_at` of the version that it builds on (-1 without any). If the row has
-- another one by now, it is passed over: the device reads it, joins and sends again. Earlier apps send none.
create or replace function private.keep_newer() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  clock bigint := extract(epoch from clock_timestamp()) * 1000;
  stamp bigint := nextval('private.stamps');
  base text[];
begin
  if stamp < clock then
    stamp := setval('private.stamps', clock);
  end if;
  if tg_op = 'INSERT' then
    -- On conflict an update follows, and finds this stamp in the row. What was given in its place is handed on.
    if new.synced_at <> 0 then
      perform set_config('velmora.base', stamp || ' ' || new.synced_at, true);
    end if;
  else
    base := string_to_array(current_setting('velmora.base', true), ' ');
    if new.synced_at = base[1]::bigint and old.updated_at <> base[2]::bigint then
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
    new.versions := (old.updated_at || old.versions)[1:5];
  end if;
  new.synced_at := stamp;
  return new;
end $$;
