-- The shop: what it sells, who works there, and its public catalog.

create table public.products (
  name text not null default '' constraint longest_name check (length(name) <= 200),
  barcode text,
  sku text,
  category text constraint longest_category check (length(category) <= 200),
  unit text not null default 'un' constraint longest_unit check (length(unit) <= 200),
  price numeric not null default 0,
  cost numeric not null default 0,
  min_stock numeric not null default 0,
  supplier_id text,
  photo text constraint longest_photo check (length(photo) <= 1000000),
  active boolean not null default true,
  online boolean not null default false
);
select private.synced_table('products');

-- The stock of a product is the sum of its moves: two devices can sell at the same time and both count.
create table public.stock_moves (
  product_id text not null default '',
  qty numeric not null default 0,
  -- What a count found. The stock is the last count and what came after it, whatever was sent late from before.
  counted numeric,
  kind text not null default 'ajuste',
  unit_cost numeric,
  sale_id text,
  note text,
  date date not null default current_date
);
select private.synced_table('stock_moves');

-- How much there is of each product that ever moved. The app has the same rule; both are held to the same cases.
create function private.stock_of(p_user uuid) returns table (product_id text, qty numeric, is_kept boolean)
language sql stable set search_path = '' as $$
  with moves as (
    select * from public.stock_moves where user_id = p_user and not deleted
  ), counts as (
    select distinct on (product_id) product_id, created_at, id, counted
      from moves
     where counted is not null
     order by product_id, created_at desc, id collate "C" desc
  )
  select moves.product_id,
         coalesce(max(counts.counted), 0)
           + coalesce(sum(moves.qty) filter (
               where counts.id is null
                  or (moves.created_at, moves.id collate "C") > (counts.created_at, counts.id)), 0),
         -- Whoever never entered or counted a product keeps no stock of it.
         bool_or(moves.kind in ('entrada', 'ajuste'))
    from moves
    left join counts using (product_id)
   group by moves.product_id
$$;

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
  -- What came in for it, payment by payment: a list of {id, on, amount}.
  parts jsonb,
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
  name text not null default '' constraint longest_name check (length(name) <= 200),
  phone text,
  pct_service numeric not null default 0,
  pct_product numeric not null default 0,
  active boolean not null default true,
  online boolean not null default false,
  payouts jsonb not null default '{}',
  service_pct jsonb not null default '{}'
);
select private.synced_table('team_members');
create index on public.team_members (user_id, name, id)
  where active and online and not deleted and not starts_with(id, 'demo-');

-- Who can be booked beside the owner. Nobody has more people than these: a device may have sent thousands.
create function private.team_of(owner uuid) returns table (id text, name text)
language sql stable set search_path = '' as $$
  select id, name
    from public.team_members
   where user_id = owner and active and online and not deleted and not starts_with(id, 'demo-')
   order by name, id limit 200
$$;

create function private.has_member(owner uuid, member text) returns boolean
language sql stable set search_path = '' as $$
  select member is null or member = 'owner' or exists (select from private.team_of(owner) where id = member)
$$;

-- What clients can order from, in the order of the alphabet. Examples are not for sale.
create function private.catalog_of(business public.profiles) returns setof public.products
language sql stable set search_path = '' as $$
  select *
    from public.products
   where business.vitrine -> 'catalog' = 'true' and user_id = business.user_id
     and active and price > 0 and not deleted and not starts_with(id, 'demo-')
     and not coalesce(business.vitrine -> 'catalog_hidden' ? id, false)
   order by lower(name), id
$$;

-- What a shop sells, and where an order goes.
create function public.get_public_catalog(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'shop', private.name_of(business),
    'photo', private.picture_address(business.booking_slug, business.photo),
    'city', nullif(trim(business.city), ''),
    'instagram', nullif(trim(business.instagram), ''),
    'whatsapp', nullif(trim(business.contact_phone), ''),
    'note', nullif(trim(business.vitrine ->> 'catalog_note'), ''),
    'products', (
      select coalesce(jsonb_agg(jsonb_build_object(
               'id', goods.id,
               'name', goods.name,
               'category', goods.category,
               'unit', goods.unit,
               'price', goods.price,
               'photo', private.picture_address(business.booking_slug, goods.photo, goods.id),
               'in_stock', coalesce(stock.qty > 0 or not stock.is_kept, true)
             ) order by lower(goods.name), goods.id), '[]')
        from private.catalog_of(business) goods
        left join private.stock_of(business.user_id) stock on stock.product_id = goods.id))
  from private.business(p_slug) business
  where business.vitrine -> 'catalog' = 'true'
$$;
grant execute on function public.get_public_catalog to anon, authenticated;

-- The photo of a business, or that of a product in its catalog, as the device sent it.
create function public.get_picture(p_slug text, p_product text default null) returns text
language sql stable security definer set search_path = '' as $$
  select case when p_product is null then business.photo
              else (select photo from private.catalog_of(business) where id = p_product) end
    from private.business(p_slug) business
$$;
