-- What the operators learn about use and failures. Devices only add to it: nobody reads the events through the API.

create table public.app_events (
  id bigint generated always as identity primary key,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  kind text not null check (kind in ('open', 'screen', 'login', 'error', 'milestone')),
  name text not null check (length(name) <= 60),
  area text check (area in ('geral', 'servicos', 'loja', 'pessoal')),
  detail text check (length(detail) <= 500),
  version text check (length(version) <= 20),
  platform text not null check (length(platform) <= 20),
  at timestamptz not null
);
create index on public.app_events (user_id, at);

alter table public.app_events enable row level security;
create policy own_events on public.app_events for insert to authenticated
  with check (user_id = (select auth.uid()));
-- Without a right to the column `user_id`, a device can't name anyone but its own user.
grant insert (kind, name, area, detail, version, platform, at) on public.app_events to authenticated;
