-- What every later migration stands on. Tables and functions are closed until a migration opens them.

create extension if not exists pgcrypto with schema extensions;

-- Helpers of the database itself: no request reaches this schema.
create schema private;

-- Postgres lets everyone run a new function. Only the global form takes that back; the other grants are by schema.
alter default privileges revoke execute on functions from public;
alter default privileges in schema public revoke all on functions from anon, authenticated;
alter default privileges in schema public revoke all on tables from anon, authenticated;
alter default privileges in schema public revoke all on sequences from anon, authenticated;

create table private.blocked_users (
  user_id uuid primary key references auth.users on delete cascade,
  since timestamptz not null default now()
);

-- Who asks, as the row policies need it: a blocked account is nobody, so that it sees and writes nothing.
create function private.active_user() returns uuid language sql stable security definer set search_path = '' as $$
  select auth.uid() where not exists (select from private.blocked_users where user_id = auth.uid())
$$;
grant execute on function private.active_user to authenticated;

-- Each app asks this about its own user, and signs a blocked one out.
create function public.am_i_blocked() returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.blocked_users where user_id = auth.uid())
$$;

-- Who runs the service. The first one is entered by hand.
create table private.admins (
  user_id uuid primary key references auth.users on delete cascade
);

create function public.is_admin() returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.admins where user_id = auth.uid())
$$;

grant execute on function public.is_admin, public.am_i_blocked to authenticated;

-- `updated_at` is the time of the edit and settles conflicts; `synced_at` says what a device has not seen yet.
create function private.keep_newer() returns trigger language plpgsql set search_path = '' as $$
declare
  stamp bigint := extract(epoch from clock_timestamp()) * 1000;
begin
  if tg_op = 'UPDATE' then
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

-- No row policy can judge a row that is gone, so the change feed would tell everyone whose records were deleted.
alter publication supabase_realtime set (publish = 'insert, update');

-- Makes a table one that devices keep in step. It is created with its own columns only; owner, id and times, the
-- rules and the rights, which must be the same everywhere, come from here:
--   create table clients (name text not null, phone text not null);
--   select private.synced_table('clients');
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
