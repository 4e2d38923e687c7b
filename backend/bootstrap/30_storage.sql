-- The tables that the hosted file storage keeps; the policies of the migrations decide over their rows.

create schema if not exists storage;

create table if not exists storage.buckets (
  id text primary key,
  name text not null unique,
  public boolean not null default false,
  file_size_limit bigint,
  allowed_mime_types text[],
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);

create table if not exists storage.objects (
  id uuid primary key default gen_random_uuid(),
  bucket_id text not null references storage.buckets,
  name text not null,
  owner_id text,
  -- Names the bytes: each overwrite brings a new one.
  version text not null,
  metadata jsonb not null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (bucket_id, name)
);

alter table storage.buckets enable row level security;
alter table storage.objects enable row level security;

create or replace function storage.foldername(name text) returns text[] language sql immutable as $$
  select parts[1 : cardinality(parts) - 1] from string_to_array(name, '/') parts
$$;

-- The hosted service refuses this too: the rows would go, and the bytes stay for ever.
create or replace function storage.protect_files() returns trigger language plpgsql as $$
begin
  if current_setting('storage.removing', true) is distinct from 'on' then
    raise exception 'Files are deleted through the storage service' using errcode = '42501';
  end if;
  return null;
end $$;
create or replace trigger protect_files before delete on storage.objects
  for each statement execute function storage.protect_files();

grant usage on schema storage to anon, authenticated, service_role;
grant all on storage.buckets, storage.objects to anon, authenticated, service_role;
grant execute on function storage.foldername to anon, authenticated, service_role;
