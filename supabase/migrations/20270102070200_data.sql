-- Records that devices keep in step, and files: how they come in, and how much room there is.

-- Devices ask for what was stamped after the rows they know. The clock of a server may be set back, also by half a day:
-- stamps never are.
create sequence private.stamps;

-- `updated_at` is the time of the edit and settles conflicts; `synced_at` says what a device has not seen yet;
-- `versions` are the times before this one: a device that got no answer sees in them whether its change has arrived.
--
-- A device sends, as `synced_at`, the `updated_at` of the version that it builds on (-1 without any). If the row has
-- another one by now, it is passed over: the device reads it, joins and sends again. Procedures name none.
create function private.keep_newer() returns trigger language plpgsql security definer set search_path = '' as $$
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

-- What one account may keep: far more than the biggest business needs, so that none can fill the disk for all.
create table private.room (
  rows bigint not null,
  bytes_of_files bigint not null
);
insert into private.room values (1000000, 20 * 1024::bigint ^ 3);

-- How much it has. A row counts once more for every 10 kB in it, so that there is no other way to fill the disk.
create table private.rows_kept (
  user_id uuid primary key references auth.users on delete cascade,
  rows bigint not null
);

create function private.count_rows() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  owner uuid;
  more bigint;
  total bigint;
  are_deletions boolean;
begin
  for owner, more in execute case tg_op
    when 'INSERT' then 'select user_id, sum(1 + pg_column_size(added) / 10000) from added group by user_id'
    when 'DELETE' then 'select user_id, -sum(1 + pg_column_size(gone) / 10000) from gone group by user_id'
    else 'select user_id, sum(size) from (
            select user_id, pg_column_size(added) / 10000 as size from added
            union all select user_id, -(pg_column_size(gone) / 10000) from gone) both_versions
           group by user_id having sum(size) <> 0'
  end loop
    if tg_op = 'INSERT' then
      insert into private.rows_kept as known values (owner, more)
      on conflict (user_id) do update set rows = known.rows + excluded.rows returning rows into total;
    else
      -- Not for an account that is just being deleted.
      update private.rows_kept set rows = rows + more where user_id = owner returning rows into total;
    end if;
    continue when more <= 0 or total <= (select rows from private.room);
    execute $sql$ select bool_and(to_jsonb(added) -> 'deleted' = 'true') from added $sql$ into are_deletions;
    -- Deletions pass, though not without end: they are rows too.
    perform private.require(are_deletions and total <= (select 2 * rows from private.room),
      'A conta chegou ao limite de registros.');
  end loop;
  return null;
end $$;

-- Holds a table to that: every one of the API whose rows belong to users.
create function private.limit_rows(name text) returns void language plpgsql set search_path = '' as $$
begin
  execute format(
    $sql$
      create trigger count_rows after insert on public.%1$I referencing new table as added
        for each statement execute function private.count_rows();
      create trigger count_growth after update on public.%1$I referencing new table as added old table as gone
        for each statement execute function private.count_rows();
    $sql$,
    name
  );
end $$;

-- Makes a table one that devices keep in step. It is created with its own columns only; owner, id and times, the
-- rules and the rights, which must be the same everywhere, come from here:
--   create table clients (name text not null, phone text not null);
--   select private.synced_table('clients');
-- A deletion may arrive before the record itself, and a device leaves out the columns that it did not change: so every
-- column is nullable or has a default.
create function private.synced_table(name text) returns void language plpgsql set search_path = '' as $$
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
  perform private.limit_rows(name);
end $$;

-- The id of a record that devices make by themselves out of the same text, as `stableUuid` in the app gives it; both are
-- held to the same cases. Letters count as there, where one beyond the first 65536 is two.
create function private.stable_uuid(written text) returns text language plpgsql immutable set search_path = '' as $$
declare
  units bigint[] := array(
    select unit
      from string_to_table(written, null) with ordinality letters (letter, place),
           ascii(letter) code,
           unnest(case when code < 65536 then array[code]
                       else array[55296 + (code - 65536) / 1024, 56320 + code % 1024] end) with ordinality halves (unit, half)
     order by place, half);
  unit bigint;
  hash bigint;
  hex text := '';
begin
  for start in 1..4 loop
    hash := start;
    foreach unit in array units loop
      -- The product is too long for a bigint.
      hash := (hash # unit)::numeric * 2654435761 % 4294967296;
    end loop;
    hex := hex || lpad(to_hex(hash), 8, '0');
  end loop;
  return regexp_replace(hex, '^(.{8})(.{4}).(.{3}).(.{3})(.{4})(.{8})$', '\1-\2-4\3-a\4-\5\6');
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

-- Files: attachments and the profile photo, cloud backups, and the pictures of the public pages.
insert into storage.buckets (id, name, public, file_size_limit, allowed_mime_types)
values
  ('photos', 'photos', false, 10485760, null),
  ('backups', 'backups', false, 52428800, array['application/json']),
  ('branding', 'branding', true, 10485760, array['image/jpeg', 'image/png', 'image/webp'])
on conflict (id) do update set
  public = excluded.public,
  file_size_limit = excluded.file_size_limit,
  allowed_mime_types = excluded.allowed_mime_types;

-- A public bucket needs no policy for its readers: their addresses go past the policies, and nobody can list it.
create policy "Own folder" on storage.objects for all to authenticated
  using (
    bucket_id in ('photos', 'backups', 'branding')
    and (storage.foldername(name))[1] = (select private.active_user())::text
  );

-- The smallest file counts as 100 kB, so that their number has a limit too.
create function private.has_room_for_files(owner uuid) returns boolean
language plpgsql stable security definer set search_path = '' as $$
declare
  bytes bigint;
begin
  -- With the folder written out, an index finds its files.
  execute format(
    $sql$ select sum(greatest(100000, (metadata ->> 'size')::bigint)) from storage.objects where name like %L $sql$,
    owner || '/%'
  ) into bytes;
  return coalesce(bytes, 0) < (select bytes_of_files from private.room);
end $$;
grant execute on function private.has_room_for_files to authenticated;
create policy "Room for files" on storage.objects as restrictive for insert to authenticated
  with check ((select private.has_room_for_files(private.active_user())));

-- Files in the folders of accounts that are gone, for the function `clean-up`: only the storage service removes bytes.
create function public.files_of_gone() returns table (bucket text, name text)
language sql stable security definer set search_path = '' as $$
  select bucket_id, name
    from storage.objects
   where bucket_id in ('photos', 'backups', 'branding')
     and (storage.foldername(name))[1] in (select id::text from private.deleted_accounts)
   limit 1000
$$;

-- What is attached to visits, clients, expenses and other records. The contents lie in the bucket `photos`.
create table public.photos (
  owner_type text not null default '',
  owner_id text not null default '',
  client_id text,
  kind text not null default 'foto',
  mime text not null default 'image/jpeg',
  name text,
  size integer,
  duration_ms integer,
  storage_path text
);
select private.synced_table('photos');
