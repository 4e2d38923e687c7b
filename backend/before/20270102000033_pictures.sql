-- Pictures of the public pages. Devices send them inside their records; a page gets their addresses, so that a phone
-- loads what it shows, and once. The function `picture` answers there.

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

-- Null where there is none. A new picture has a new address, so that browsers may keep the old one for ever.
create function private.picture_address(slug text, picture text, product text default null) returns text
language sql immutable set search_path = '' as $$
  select case
    when picture ~* '^https://' then picture
    when picture ~* '^data:image/' then
      '/functions/v1/picture/' || slug || coalesce('/' || product, '') || '?v=' || left(md5(picture), 10)
  end
$$;

-- The photo of a business, or that of a product in its catalog, as the device sent it.
create function public.get_picture(p_slug text, p_product text default null) returns text
language sql stable security definer set search_path = '' as $$
  select case when p_product is null then business.photo
              else (select photo from private.catalog_of(business) where id = p_product) end
    from private.business(p_slug) business
$$;
grant execute on function public.get_picture to service_role;

-- What the business tells of itself on its page. A device may have sent anything as its `vitrine`: what has another
-- form is left out.
create function private.storefront(business public.profiles) returns jsonb
language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'city', coalesce(business.city, ''),
    'bio', coalesce(business.bio, ''),
    'address', coalesce(business.address, ''),
    'instagram', coalesce(substring(business.instagram from '^@?([A-Za-z0-9._]{1,30})$'), ''),
    'hours', private.working_hours(business),
    'whatsapp', case when business.vitrine -> 'whatsapp' = 'true' then nullif(business.contact_phone, '') end,
    'highlights', jsonb_path_query_array(business.vitrine, '$.highlights[*] ? (@.type() == "string")'),
    'packages', jsonb_path_query_array(business.vitrine,
                  '$.packages[*] ? (@.name.type() == "string" && @.sessions > 0 && @.price >= 0)'),
    'nps', (select jsonb_build_object(
                     'score', round(100.0 * (count(*) filter (where nps >= 9) - count(*) filter (where nps <= 6)) / count(*)),
                     'count', count(*))
              from public.appointments
             where business.vitrine -> 'show_nps' = 'true' and user_id = business.user_id
               and rating is not null and nps between 0 and 10 and rated_at > now() - interval '1 year'
               and not deleted and not sample
            having count(*) >= 5),
    'reviews', (select coalesce(jsonb_agg(jsonb_build_object(
                         'stars', rating, 'comment', rating_comment, 'month', to_char(date, 'YYYY-MM'))
                         order by rated_at desc nulls last), '[]')
                  from (select * from public.appointments
                         where user_id = business.user_id and rating >= 4 and rating_public and not rating_hidden
                           and trim(rating_comment) <> '' and not deleted and not sample
                         order by rated_at desc nulls last limit 12) latest))
$$;

create or replace function public.get_public_agenda(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.agenda(b) || private.storefront(b)
         || jsonb_build_object('photo', private.picture_address(b.booking_slug, b.photo))
    from private.business(p_slug) b where b.booking_enabled
$$;
