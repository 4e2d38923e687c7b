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
