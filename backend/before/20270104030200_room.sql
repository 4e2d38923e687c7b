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

-- Those that are there already.
do $$
declare
  name text;
begin
  for name in select table_name from information_schema.columns
               where table_schema = 'public' and column_name = 'user_id' loop
    execute format(
      $sql$
        insert into private.rows_kept as known
        select user_id, sum(1 + pg_column_size(own) / 10000) from public.%I own group by user_id
        on conflict (user_id) do update set rows = known.rows + excluded.rows
      $sql$,
      name
    );
    perform private.limit_rows(name);
  end loop;
end $$;
-- Every import brings all of its busy times anew.
create trigger uncount_rows after delete on public.external_busy referencing old table as gone
  for each statement execute function private.count_rows();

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
  perform private.limit_rows(name);
end $$;

-- Files. The smallest counts as 100 kB, so that their number has a limit too.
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
