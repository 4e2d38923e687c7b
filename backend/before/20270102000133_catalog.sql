-- The public catalog of a shop: what it sells, and where an order goes.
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
               'in_stock', coalesce(stock.in_stock, true)
             ) order by lower(goods.name), goods.id), '[]')
        from private.catalog_of(business) goods
        -- Who never entered or counted a product's stock sells it all the same.
        left join (select product_id, sum(qty) > 0 or not bool_or(kind in ('entrada', 'ajuste')) as in_stock
                     from public.stock_moves
                    where user_id = business.user_id and not deleted
                    group by product_id) stock on stock.product_id = goods.id))
  from private.business(p_slug) business
  where business.vitrine -> 'catalog' = 'true'
$$;
grant execute on function public.get_public_catalog to anon, authenticated;
