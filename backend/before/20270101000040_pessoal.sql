-- The money of the household, and what the business earns and spends beside services and sales.
-- A deletion may arrive before the record itself, so every column is nullable or has a default.

create table public.fin_accounts (
  name text not null default '',
  kind text not null default 'corrente',
  opening numeric not null default 0,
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
  mei_enabled boolean not null default true,
  das_value numeric not null default 0,
  das_day integer not null default 1,
  mei_limit numeric not null default 0,
  prolabore_pct numeric not null default 0,
  reserve_pct numeric not null default 0
);
select private.synced_table('fin_settings');
