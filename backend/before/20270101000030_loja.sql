-- The shop. A deletion may arrive before the record itself, so every column is nullable or has a default.

create table public.products (
  name text not null default '',
  barcode text,
  sku text,
  category text,
  unit text not null default 'un',
  price numeric not null default 0,
  cost numeric not null default 0,
  min_stock numeric not null default 0,
  supplier_id text,
  photo text,
  active boolean not null default true,
  online boolean not null default false
);
select private.synced_table('products');

-- The stock of a product is the sum of its moves: two devices can sell at the same time and both count.
create table public.stock_moves (
  product_id text not null default '',
  qty numeric not null default 0,
  kind text not null default 'ajuste',
  unit_cost numeric,
  sale_id text,
  note text,
  date date not null default current_date
);
select private.synced_table('stock_moves');

create table public.sales (
  -- Two devices that sell before they sync give the same number.
  number integer not null default 0,
  date date not null default current_date,
  time text not null default '',
  items jsonb not null default '[]',
  subtotal numeric not null default 0,
  discount numeric not null default 0,
  total numeric not null default 0,
  method text not null default 'dinheiro',
  paid boolean not null default false,
  received numeric,
  change numeric,
  client_id text,
  member_id text,
  session_id text,
  canceled boolean not null default false,
  note text
);
select private.synced_table('sales');

create table public.suppliers (
  name text not null default '',
  phone text,
  email text,
  doc text,
  notes text
);
select private.synced_table('suppliers');

create table public.cash_sessions (
  date date not null default current_date,
  opened_at bigint not null default 0,
  opening numeric not null default 0,
  closed_at bigint,
  counted numeric,
  expected numeric,
  moves jsonb not null default '[]',
  notes text
);
select private.synced_table('cash_sessions');

create table public.team_members (
  name text not null default '',
  phone text,
  pct_service numeric not null default 0,
  pct_product numeric not null default 0,
  active boolean not null default true,
  online boolean not null default false,
  payouts jsonb not null default '{}',
  service_pct jsonb not null default '{}'
);
select private.synced_table('team_members');
