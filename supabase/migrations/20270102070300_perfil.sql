-- The business. Its settings, each of its services and each of its texts are records of their own, so that two phones
-- can change them at once.

-- One for each account. What clients' pages, the directory and the console go through must stay small, whoever wrote
-- it: here and in all other tables, every text that others read has a longest length. Fields of the app take as much:
-- see `lib/form/longest.ts`.
create table public.profiles (
  user_id uuid default auth.uid() references auth.users on delete cascade,
  id text default 'profile' check (id = 'profile'),
  created_at bigint not null default extract(epoch from now()) * 1000,
  updated_at bigint not null,
  deleted boolean not null default false,
  synced_at bigint not null,
  versions bigint[] not null default '{}',
  primary key (user_id, id),

  name text not null default '' constraint longest_name check (length(name) <= 200),
  profession text not null default '' constraint longest_profession check (length(profession) <= 200),
  onboarded boolean not null default false,
  timezone text not null default 'America/Bahia' constraint longest_timezone check (length(timezone) <= 200),
  photo text constraint longest_photo check (length(photo) <= 1000000),
  photo_path text,
  bio text constraint longest_bio check (length(bio) <= 2000),
  city text constraint longest_city check (length(city) <= 200),
  instagram text constraint longest_instagram check (length(instagram) <= 200),
  address text constraint longest_address check (length(address) <= 200),
  pix_key_type text,
  pix_key text constraint longest_pix_key check (length(pix_key) <= 200),
  pix_name text constraint longest_pix_name check (length(pix_name) <= 200),
  pix_city text constraint longest_pix_city check (length(pix_city) <= 200),
  monthly_goal numeric,
  service_goals jsonb not null default '{}',

  booking_enabled boolean not null default false,
  booking_auto_confirm boolean not null default false,
  -- Made by the backend; devices read it, like the token of the calendar feed below.
  booking_slug text unique,
  -- Null until hours are set: see private.working_hours.
  working_hours jsonb constraint longest_working_hours check (length(working_hours::text) <= 100000),
  slot_step integer not null default 30,
  min_notice_hours integer not null default 2,
  days_ahead integer not null default 30,
  cancel_policy text constraint longest_cancel_policy check (length(cancel_policy) <= 2000),
  cancel_hours integer not null default 0,
  noshow_fee_type text not null default 'none',
  noshow_fee_value numeric,
  deposit_type text not null default 'none',
  deposit_value numeric,
  deposit_waive_visits integer not null default 0,
  contact_phone text constraint longest_contact_phone check (length(contact_phone) <= 200),
  busy_hide_pct integer not null default 0,
  queue_enabled boolean not null default false,
  checkin_enabled boolean not null default false,
  time_off jsonb not null default '[]' constraint longest_time_off check (length(time_off::text) <= 100000),
  rotation jsonb not null default '{}' constraint longest_rotation check (length(rotation::text) <= 100000),
  calendar_token text unique,

  google_review_url text constraint longest_google_review_url check (length(google_review_url) <= 2000),
  survey jsonb not null default '{}' constraint longest_survey check (length(survey::text) <= 100000),
  intake_questions jsonb not null default '[]',
  forms jsonb not null default '[]',
  loyalty jsonb not null default '{}' constraint longest_loyalty check (length(loyalty::text) <= 100000),
  coupons jsonb not null default '[]' constraint longest_coupons check (length(coupons::text) <= 100000),
  birthday_coupon jsonb not null default '{}',
  referral jsonb not null default '{}' constraint longest_referral check (length(referral::text) <= 100000),

  brand_color text constraint longest_brand_color check (length(brand_color) <= 200),
  page_style jsonb constraint longest_page_style check (length(page_style::text) <= 100000),
  vitrine jsonb not null default '{}' constraint longest_vitrine check (length(vitrine::text) <= 100000)
);

create trigger keep_newer before insert or update on public.profiles
  for each row execute function private.keep_newer();
select private.limit_rows('profiles');

alter table public.profiles enable row level security;
create policy own_rows on public.profiles to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update on public.profiles to authenticated;
alter publication supabase_realtime add table public.profiles;

create table public.services (
  name text not null default '' constraint longest_name check (length(name) <= 200),
  -- All that it has had, once it was renamed: visits keep the one under which they were done.
  names jsonb not null default '[]',
  price numeric,
  frequency_days integer,
  duration_min integer,
  consumption jsonb not null default '[]',
  position integer not null default 0
);
select private.synced_table('services');
-- The first ones are found without a look at the others.
create index on public.services (user_id, position, id) where not deleted and not starts_with(id, 'demo-');

-- What can be booked. Examples say by their id what they are. Devices send any number as a duration: with a negative
-- one, a day would have room for millions of visits. Nobody offers more services than these. A device may have sent
-- thousands, and the directory goes through those of every business.
create function private.services_of(owner uuid)
returns table (id text, name text, price numeric, minutes integer)
language sql stable set search_path = '' as $$
  select id, name, coalesce(price, 0), case when duration_min > 0 then duration_min else 60 end
    from public.services
   where user_id = owner and not deleted and not starts_with(id, 'demo-')
   order by position, id limit 300
$$;

-- What the person wrote in place of a text of the app; its id is the key of that one.
create table public.message_templates (body text not null default '');
select private.synced_table('message_templates');

-- Hours that were never set are the usual ones. An empty map is another thing: closed all week.
create function private.working_hours(profile public.profiles) returns jsonb
language sql immutable set search_path = '' as $$
  select coalesce(profile.working_hours, '{
    "1": [["09:00", "12:00"], ["13:00", "18:00"]],
    "2": [["09:00", "12:00"], ["13:00", "18:00"]],
    "3": [["09:00", "12:00"], ["13:00", "18:00"]],
    "4": [["09:00", "12:00"], ["13:00", "18:00"]],
    "5": [["09:00", "12:00"], ["13:00", "18:00"]],
    "6": [["09:00", "13:00"]]
  }')
$$;

-- Times are minutes of the day. The numbers of rows keep the planner from expecting thousands: it would compile the
-- query, which takes many times as long as running it. Nobody opens more than a few times a day, or is away more often
-- than this. A device may have sent thousands, and each costs time when clients ask for a free hour.
create function private.periods(business public.profiles, weekday integer)
returns table (opens integer, closes integer)
language sql immutable rows 2 set search_path = '' as $$
  select private.minute_of(period ->> 0), private.minute_of(period ->> 1)
    from jsonb_path_query(private.working_hours(business) -> weekday::text, '$[0 to 11]') period
$$;

create function private.days_off(business public.profiles) returns table (first text, last text)
language sql immutable rows 5 set search_path = '' as $$
  select period ->> 'start', period ->> 'end' from jsonb_path_query(business.time_off, '$[0 to 499]') period
$$;

-- The public address of a business is nobody else's for a year after it is gone: clients have saved the links.
create table private.resting_slugs (
  slug text primary key,
  since timestamptz not null default now()
);

create function private.rest_slug() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into private.resting_slugs (slug) values (old.booking_slug) on conflict (slug) do update set since = now();
  return null;
end $$;
create trigger rest_slug after delete on public.profiles
  for each row when (old.booking_slug is not null) execute function private.rest_slug();

-- Devices read the address and never make one: `ensure_booking_slug` does.
create function private.keep_slug() returns trigger language plpgsql set search_path = '' as $$
begin
  if current_user in ('anon', 'authenticated') then
    new.booking_slug := case when tg_op = 'UPDATE' then old.booking_slug end;
  end if;
  return new;
end $$;
create trigger keep_slug before insert or update of booking_slug on public.profiles
  for each row execute function private.keep_slug();

-- "Estúdio da Ana" is found at estudio-da-ana.
create function private.slug_of(name text) returns text language sql immutable set search_path = '' as $$
  select coalesce(nullif(trim('-' from left(words, 40)), ''), 'agenda')
    from regexp_replace(normalize(lower(name), nfd), '[\u0300-\u036f]', '', 'g') plain,
         regexp_replace(plain, '[^a-z0-9]+', '-', 'g') words
$$;

-- The last part of the business's public addresses. Once made it stays: clients have saved the links.
create function public.ensure_booking_slug() returns text language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
  slug text;
  wanted text;
begin
  -- The profile may not have been sent yet. It is older than any that the device has, and begins at 1: no version has
  -- the time 0.
  insert into public.profiles (user_id, updated_at) values (me, 1) on conflict do nothing;
  select booking_slug, private.slug_of(name) into slug, wanted from public.profiles where user_id = me for update;
  while slug is null loop
    begin
      update public.profiles set booking_slug = wanted
       where user_id = me and not exists (
         select from private.resting_slugs r where r.slug = wanted and r.since > now() - interval '1 year')
      returning booking_slug into slug;
    exception when unique_violation then null;
    end;
    -- Longer each time, so that there is always one left.
    if slug is null then wanted := wanted || '-' || floor(random() * 9000 + 1000); end if;
  end loop;
  return slug;
end $$;
grant execute on function public.ensure_booking_slug to authenticated;

-- The business at a public address, in capitals too. The pages of a blocked account are closed.
create function private.business(slug text) returns setof public.profiles
language sql stable set search_path = '' as $$
  select p.* from public.profiles p
   where p.booking_slug = lower(slug) and not exists (select from private.blocked_users b where b.user_id = p.user_id)
$$;

-- What clients know it by.
create function private.name_of(business public.profiles) returns text
language sql immutable set search_path = '' as $$
  select coalesce(nullif(trim(business.name), ''), 'Profissional')
$$;

create function public.get_brand(p_slug text) returns text
language sql stable security definer set search_path = '' as $$
  select brand_color from private.business(p_slug) where brand_color ~* '^#[0-9a-f]{6}$'
$$;
grant execute on function public.get_brand to anon, authenticated;

create function public.get_page_style(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select page_style from private.business(p_slug)
$$;
grant execute on function public.get_page_style to anon, authenticated;

-- Pictures of the public pages. Devices send them inside their records; a page gets their addresses, so that a phone
-- loads what it shows, and once. The function `picture` answers there. Null where there is none. A new picture has a
-- new address, so that browsers may keep the old one for ever. A business without a public address sends the picture.
create function private.picture_address(slug text, picture text, product text default null) returns text
language sql immutable set search_path = '' as $$
  select case
    when slug is null or picture ~* '^https://' then picture
    when picture ~* '^data:image/' then
      '/functions/v1/picture/' || slug || coalesce('/' || product, '') || '?v=' || left(md5(picture), 10)
  end
$$;

-- What a "percent" or a "value" takes off a price: at most all of it. Coupons follow the same rules in the app, and
-- both sides are held to the same cases.
create function private.discount(kind text, amount numeric, price numeric) returns numeric
language sql immutable set search_path = '' as $$
  select greatest(0, least(price,
    case kind when 'percent' then private.percent_of(price, amount) else round(amount, 2) end))
$$;

create function private.coupon_code(written text) returns text language sql immutable set search_path = '' as $$
  select left(regexp_replace(upper(left(written, 100)), '[^A-Z0-9]', '', 'g'), 20)
$$;

-- Those that are still valid, on their last day too.
create function private.valid_coupons(coupons jsonb, today date) returns table (code text, kind text, amount numeric)
language sql immutable set search_path = '' as $$
  select private.coupon_code(coupon ->> 'code'), coupon ->> 'kind', private.number(coupon -> 'amount')
    from jsonb_path_query(coupons, '$[*]') coupon
   where coalesce(nullif(coupon ->> 'until', ''), '9999') >= today::text
$$;

-- Null when there is no such coupon. What a stranger typed is read once: of millions of letters, doing so anew for each
-- coupon would keep everybody else waiting for minutes.
create function private.coupon_discount(coupons jsonb, typed text, price numeric, today date) returns numeric
language sql immutable set search_path = '' as $$
  with wanted as materialized (select private.coupon_code(typed) as code)
  select private.discount(kind, amount, price)
    from private.valid_coupons(coupons, today)
    join wanted using (code)
   where code <> ''
   limit 1
$$;

-- The directory: businesses that want to be found, and can be booked.
create index on public.profiles (booking_slug) where vitrine -> 'listed' = 'true' and booking_enabled;

-- What was typed, word by word: "%" is a "%". "Cabeleireira" and "cabeleireiro" begin alike, as do "unha" and "unhas".
create function private.words_wanted(typed text) returns table (word text, stem text)
language sql immutable set search_path = '' as $$
  select word, case when length(word) > 4 then regexp_replace(word, '[ao]?s?$', '') else word end
    from regexp_split_to_table(private.folded(left(typed, 100)), '[\s,;/()-]+') word
   where word !~ '^(d[aeo]s?|em?|n[ao])?$'
   limit 10
$$;

-- "ba" of "feira de santana, ba"; null where a place is written without its state.
create function private.state_in(place text) returns text language sql immutable set search_path = '' as $$
  select (regexp_match(place,
    '[^a-z](a[clmp]|ba|ce|df|es|go|m[agst]|p[abeir]|r[jnors]|s[cep]|to)\s*$'))[1]
$$;

-- The words are cut and read once, not for each business. The professions are those of the whole directory, so that
-- nobody chooses one and then finds no way back.
create function public.get_directory(
  p_q text default null, p_city text default null, p_profession text default null, p_offset integer default 0
) returns jsonb
language sql stable security definer set search_path = '' as $$
  with wanted as materialized (
    select private.folded(left(p_profession, 200)) as profession, p_profession is null as any_profession,
           private.state_in(private.folded(left(p_city, 100))) as state
  ), words as materialized (
    select * from private.words_wanted(p_q)
  ), places as materialized (
    select word from private.words_wanted(p_city), wanted where word is distinct from state
  ), listed as materialized (
    select p.user_id, p.booking_slug as slug, private.name_of(p) as name, trim(p.profession) as profession, p.city
      from public.profiles p
     where p.vitrine -> 'listed' = 'true' and p.booking_enabled and p.booking_slug is not null
       and not exists (select from private.blocked_users b where b.user_id = p.user_id)
  ), known as materialized (
    select l.*, private.folded(name) as key, private.folded(l.profession) as trade, private.folded(l.city) as place
      from listed l
  ), found as materialized (
    select k.* from known k, wanted
     where (any_profession or trade = wanted.profession)
       and coalesce(private.state_in(place) = state, true)
       and not exists (select from places where strpos(place, word) = 0)
       and not exists (
         select from words
          where strpos(key, word) = 0 and strpos(trade, stem) = 0
            and not exists (select from private.services_of(k.user_id) s where strpos(private.folded(s.name), stem) > 0))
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
