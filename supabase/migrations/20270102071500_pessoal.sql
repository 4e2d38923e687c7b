-- The money of the household, what the business earns and spends beside services and sales, and what the app does by
-- itself for a person.

create table public.fin_accounts (
  name text not null default '',
  kind text not null default 'corrente',
  opening numeric not null default 0,
  known_on date,
  color text,
  archived boolean not null default false
);
select private.synced_table('fin_accounts');

create table public.fin_cards (
  name text not null default '',
  credit_limit numeric not null default 0,
  closing_day integer not null default 1,
  due_day integer not null default 1,
  account_id text,
  archived boolean not null default false
);
select private.synced_table('fin_cards');

create table public.fin_transactions (
  date date not null default current_date,
  description text not null default '',
  amount numeric not null default 0,
  type text not null default 'despesa',
  category text,
  account_id text,
  to_account_id text,
  card_id text,
  bill_id text,
  paid boolean not null default false,
  scope text not null default 'pessoal',
  import_id text,
  installment text,
  note text,
  match_ref text,
  batch_id text
);
select private.synced_table('fin_transactions');

create table public.fin_bills (
  name text not null default '',
  amount numeric not null default 0,
  recurrence text not null default 'unica',
  next_due date not null default current_date,
  category text,
  account_id text,
  scope text not null default 'pessoal',
  remind_days integer not null default 0,
  active boolean not null default true,
  notified_for text,
  auto_pay boolean not null default false,
  barcode text,
  paid_barcode text,
  split jsonb not null default '[]'
);
select private.synced_table('fin_bills');

create table public.fin_budgets (
  category text not null default '',
  amount numeric not null default 0
);
select private.synced_table('fin_budgets');

create table public.fin_goals (
  name text not null default '',
  target numeric not null default 0,
  deadline date,
  deposits jsonb not null default '[]',
  done boolean not null default false,
  scope text not null default 'pessoal'
);
select private.synced_table('fin_goals');

create table public.fin_settings (
  mei_enabled boolean,
  das_value numeric not null default 0,
  das_day integer not null default 1,
  mei_limit numeric not null default 0,
  prolabore_pct numeric not null default 0,
  reserve_pct numeric not null default 0
);
select private.synced_table('fin_settings');

-- Which notices a person gets.
create table public.automation_settings (
  daily_enabled boolean not null default true,
  daily_hour integer not null default 19,
  weekly_enabled boolean not null default true,
  stock_push boolean not null default true,
  birthday_push boolean not null default true,
  return_push boolean not null default true,
  invite_push boolean not null default true,
  prolabore_day integer
);
select private.synced_table('automation_settings');

-- Rules for new entries.
create table public.auto_rules (
  kind text not null default 'categoria',
  match text,
  category text,
  scope text,
  goal_id text,
  pct numeric,
  enabled boolean not null default true
);
select private.synced_table('auto_rules');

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
select private.limit_rows('push_tokens');

alter table public.push_tokens enable row level security;
create policy own_rows on public.push_tokens to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update on public.push_tokens to authenticated;
