-- The directory: businesses that want to be found, and can be booked.

create function private.folded(written text) returns text language sql immutable set search_path = '' as $$
  select regexp_replace(normalize(lower(trim(coalesce(written, ''))), nfd), '[\u0300-\u036f]', '', 'g')
$$;

create index on public.profiles (booking_slug) where vitrine -> 'listed' = 'true' and booking_enabled;

-- Texts are looked for as they were typed: "%" is a "%". The professions are those of the whole directory, so that
-- nobody chooses one and then finds no way back.
create function public.get_directory(
  p_q text default null, p_city text default null, p_profession text default null, p_offset integer default 0
) returns jsonb
language sql stable security definer set search_path = '' as $$
  with listed as materialized (
    select p.user_id, p.booking_slug as slug, private.name_of(p) as name, trim(p.profession) as profession, p.city
      from public.profiles p
     where p.vitrine -> 'listed' = 'true' and p.booking_enabled and p.booking_slug is not null
       and not exists (select from private.blocked_users b where b.user_id = p.user_id)
  ), found as materialized (
    select l.*, private.folded(name) as key
      from listed l
     where (p_profession is null or private.folded(profession) = private.folded(p_profession))
       and strpos(private.folded(city), private.folded(left(p_city, 100))) > 0
       and (strpos(private.folded(name || ' ' || profession), private.folded(left(p_q, 100))) > 0
            or exists (select from private.services_of(l.user_id) s
                        where strpos(private.folded(s.name), private.folded(left(p_q, 100))) > 0))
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
grant execute on function public.get_directory to anon, authenticated;
