-- What was imported from banks and card machines, and what takes it back.

create table public.import_batches (
  kind text not null default 'extrato',
  source text,
  file_name text,
  account_id text,
  scope text not null default 'pessoal',
  count integer not null default 0,
  matched integer not null default 0,
  total_in numeric not null default 0,
  total_out numeric not null default 0,
  tx_ids jsonb not null default '[]',
  sale_ids jsonb not null default '[]',
  card_sale_ids jsonb not null default '[]',
  keys jsonb not null default '[]',
  reverts jsonb not null default '[]',
  undone boolean not null default false
);
select private.synced_table('import_batches');

-- Where files of one layout have their columns.
create table public.import_presets (
  kind text not null default 'extrato',
  signature text not null default '',
  label text,
  mapping jsonb not null default '{}'
);
select private.synced_table('import_presets');

create table public.card_sales (
  provider text not null default 'maquininha',
  ext_id text,
  key text not null default '',
  date date not null default current_date,
  gross numeric not null default 0,
  fee numeric not null default 0,
  net numeric not null default 0,
  method text not null default 'Cartão',
  installments integer not null default 1,
  payout_date date not null default current_date,
  sale_id text,
  batch_id text,
  payout_tx_id text
);
select private.synced_table('card_sales');
