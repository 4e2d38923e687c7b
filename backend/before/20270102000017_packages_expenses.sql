-- What a client paid for ahead, and what the business spends.

-- How many sessions of a package are used, its visits say: those "Realizado" with its `package_id`.
create table public.packages (
  client_id text not null default '',
  name text not null default '',
  sessions_total integer not null default 0,
  price numeric not null default 0,
  paid boolean not null default false,
  expires_on date
);
select private.synced_table('packages');

create table public.expenses (
  date date not null default current_date,
  value numeric not null default 0,
  category text not null default 'Outros',
  description text not null default '',
  nfe_key text check (nfe_key ~ '^\d{44}$'),
  nfe_url text
);
select private.synced_table('expenses');
