-- What a stranger asks for is cut and read once. Of millions of letters, doing so anew for each business of the directory,
-- or each coupon, kept everybody else waiting for minutes.

create or replace function public.get_directory(
  p_q text default null, p_city text default null, p_profession text default null, p_offset integer default 0
) returns jsonb
language sql stable security definer set search_path = '' as $$
  with wanted as materialized (
    select private.folded(left(p_q, 100)) as words, private.folded(left(p_city, 100)) as city,
           private.folded(left(p_profession, 200)) as profession, p_profession is null as any_profession
  ), listed as materialized (
    select p.user_id, p.booking_slug as slug, private.name_of(p) as name, trim(p.profession) as profession, p.city
      from public.profiles p
     where p.vitrine -> 'listed' = 'true' and p.booking_enabled and p.booking_slug is not null
       and not exists (select from private.blocked_users b where b.user_id = p.user_id)
  ), found as materialized (
    select l.*, private.folded(name) as key
      from listed l, wanted
     where (any_profession or private.folded(l.profession) = wanted.profession)
       and strpos(private.folded(l.city), wanted.city) > 0
       and (strpos(private.folded(name || ' ' || l.profession), words) > 0
            or exists (select from private.services_of(l.user_id) s where strpos(private.folded(s.name), words) > 0))
  ), page as (
    select * from found order by key, slug limit 20 offset greatest(p_offset, 0)
  )
  select jsonb_build_object(
    'total', (select count(*) from found),
    'professions', (select coalesce(jsonb_agg(profession order by many desc, profession), '[]')
                      from (select min(profession) as profession, count(*) as many from listed
                             where profession <> '' group by private.folded(profession)
                             order by many desc, profession limit 20) often),
    'items', (select coalesce(jsonb_agg(jsonb_build_object(
                       'slug', slug, 'name', left(page.name, 120), 'profession', left(page.profession, 80),
                       'city', left(coalesce(page.city, ''), 80), 'bio', left(coalesce(p.bio, ''), 400),
                       'photo', private.picture_address(slug, p.photo)) order by key, slug), '[]')
                from page join public.profiles p using (user_id)))
$$;

create or replace function private.coupon_discount(coupons jsonb, typed text, price numeric, today date) returns numeric
language sql immutable set search_path = '' as $$
  with wanted as materialized (select private.coupon_code(typed) as code)
  select private.discount(kind, amount, price)
    from private.valid_coupons(coupons, today)
    join wanted using (code)
   where code <> ''
   limit 1
$$;
