-- What a count found. The stock is the last count and what came after it, whatever was sent late from before.
alter table public.stock_moves add column counted numeric;

/* How much there is of each product that ever moved. The app has the same rule; both are held to the same cases. */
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

create or replace function public.get_public_catalog(p_slug text) returns jsonb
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
