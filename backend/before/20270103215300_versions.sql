-- A device that is told no answer can still see whether its change has arrived: each row keeps the times of the versions
-- before it. And every change may name the version that it builds on, deletions too.

do $$
declare
  name text;
begin
  for name in select distinct event_object_table from information_schema.triggers where trigger_name = 'keep_newer' loop
    execute format('alter table public.%I add column versions bigint[] not null default ''{}''', name);
  end loop;
end $$;

-- Makes a table one that devices keep in step; see its first definition.
create or replace function private.synced_table(name text) returns void language plpgsql set search_path = '' as $$
begin
  execute format(
    $sql$
      alter table public.%1$I
        add column user_id uuid not null default auth.uid() references auth.users on delete cascade,
        add column id text not null,
        add column created_at bigint not null default extract(epoch from now()) * 1000,
        add column updated_at bigint not null,
        add column deleted boolean not null default false,
        add column synced_at bigint not null default 0,
        add column versions bigint[] not null default '{}',
        add primary key (user_id, id);
      create index on public.%1$I (user_id, synced_at, id);
      create trigger keep_newer before insert or update on public.%1$I
        for each row execute function private.keep_newer();

      alter table public.%1$I enable row level security;
      -- Without a check of their own, new rows are held to the same condition.
      create policy own_rows on public.%1$I to authenticated
        using (user_id = (select private.active_user()));
      -- No right to delete: a row that is gone could not tell the other devices.
      grant select, insert, update on public.%1$I to authenticated;

      alter publication supabase_realtime add table public.%1$I;
    $sql$,
    name
  );
end $$;

-- A device sends, as `synced_at`, the `updated_at` of the version that it builds on (-1 without any). If the row has
-- another one by now, it is passed over: the device reads it, joins and sends again. Earlier apps send none.
create or replace function private.keep_newer() returns trigger language plpgsql set search_path = '' as $$
declare
  stamp bigint := extract(epoch from clock_timestamp()) * 1000;
  base text[];
begin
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
    stamp := greatest(stamp, old.synced_at + 1);
  end if;
  new.synced_at := stamp;
  return new;
end $$;
