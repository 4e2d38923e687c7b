-- What the business spends, the kilometres it drives, and what its accountant gets.

create table public.expenses (
  date date not null default current_date,
  value numeric not null default 0,
  category text not null default 'Outros',
  description text not null default '',
  nfe_key text check (nfe_key ~ '^\d{44}$'),
  nfe_url text
);
select private.synced_table('expenses');

-- Kilometres driven for clients or in private, and what one of them costs.
create table public.trips (
  date date not null default current_date,
  origin text,
  destination text,
  km numeric not null default 0,
  odo_start numeric,
  odo_end numeric,
  purpose text,
  scope text not null default 'negocio' check (scope in ('negocio', 'pessoal')),
  cost_per_km numeric not null default 0,
  appointment_id text
);
select private.synced_table('trips');

-- The months as they were closed.
create table public.month_closings (
  user_id uuid default auth.uid() references auth.users on delete cascade,
  month text check (month ~ '^\d{4}-(0[1-9]|1[0-2])$'),
  summary jsonb not null,
  pending integer not null default 0,
  closed_at timestamptz not null,
  primary key (user_id, month)
);
select private.limit_rows('month_closings');

alter table public.month_closings enable row level security;
create policy own_rows on public.month_closings to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update on public.month_closings to authenticated;

-- A page with the last twelve months behind a link.
create table public.accountant_shares (
  user_id uuid primary key default auth.uid() references auth.users on delete cascade,
  token text not null unique check (token ~ '^[a-z0-9]{32}$'),
  data jsonb not null default '{}' constraint longest_data check (length(data::text) <= 1000000),
  revoked boolean not null default false,
  -- How often the page was opened, and when last.
  views integer not null default 0,
  last_viewed_at timestamptz,
  updated_at timestamptz not null
);
select private.limit_rows('accountant_shares');

alter table public.accountant_shares enable row level security;
create policy own_rows on public.accountant_shares to authenticated
  using (user_id = (select private.active_user()));
grant select,
  insert (user_id, token, data, revoked, updated_at),
  update (user_id, token, data, revoked, updated_at) on public.accountant_shares to authenticated;

-- Nobody guesses 32 letters, so that callers need no count.
create function public.get_accountant_share(p_token text) returns jsonb
language sql security definer set search_path = '' as $$
  with opened as (
    update public.accountant_shares share
       set views = views + 1, last_viewed_at = now()
     where token = p_token and not revoked
       and not exists (select from private.blocked_users b where b.user_id = share.user_id)
    returning *
  )
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    'updated_at', opened.updated_at,
    'data', opened.data)
  from opened
  join public.profiles business using (user_id)
$$;
grant execute on function public.get_accountant_share to anon, authenticated;
