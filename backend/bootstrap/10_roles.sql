-- What every hosted project has before its first migration: roles, schemas, who is asking, the change feed.

do $$
declare
  role text;
begin
  -- Roles belong to the whole server: another database of it may have made them, at this very moment even.
  foreach role in array array['anon', 'authenticated', 'service_role bypassrls'] loop
    begin
      execute 'create role ' || role;
    exception when duplicate_object or unique_violation then null;
    end;
  end loop;

  if to_regnamespace('auth') is null then
    create schema auth;
    -- As open as a new hosted project is: tables give no role any rights, functions do, if not to the service. Once
    -- only: the first migration closes this again.
    alter default privileges in schema public grant execute on functions to anon, authenticated;
  end if;

  if not exists (select from pg_publication where pubname = 'supabase_realtime') then
    create publication supabase_realtime;
  end if;
end $$;

create schema if not exists extensions;
grant usage on schema public, auth, extensions to anon, authenticated, service_role;

create or replace function auth.jwt() returns jsonb language sql stable as $$
  select nullif(current_setting('request.jwt.claims', true), '')::jsonb
$$;

create or replace function auth.uid() returns uuid language sql stable as $$
  select (auth.jwt() ->> 'sub')::uuid
$$;

create or replace function auth.role() returns text language sql stable as $$
  select auth.jwt() ->> 'role'
$$;
