-- The phones that a push service can reach, for a deployment that has a sender. Two accounts may share a phone.
create table public.push_tokens (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  token text not null,
  -- Which service gave the token.
  kind text not null,
  platform text not null,
  updated_at timestamptz not null default now(),
  -- In a row: the sender gives up after some.
  failures integer not null default 0,
  primary key (user_id, token)
);

alter table public.push_tokens enable row level security;
create policy own_rows on public.push_tokens to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update on public.push_tokens to authenticated;
