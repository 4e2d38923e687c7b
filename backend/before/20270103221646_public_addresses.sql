-- The public address of a business is its own: in capitals too, and for a year after the business is gone.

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
update public.profiles set booking_slug = null where booking_slug <> lower(booking_slug);
create trigger keep_slug before insert or update of booking_slug on public.profiles
  for each row execute function private.keep_slug();

create or replace function public.ensure_booking_slug() returns text
language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
  slug text;
  wanted text;
begin
  -- The profile may not have been sent yet. It is older than any that the device has.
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

create or replace function private.business(slug text) returns setof public.profiles
language sql stable set search_path = '' as $$
  select p.* from public.profiles p
   where p.booking_slug = lower(slug) and not exists (select from private.blocked_users b where b.user_id = p.user_id)
$$;

-- Nobody opens more than a few times a day, or is away more often than this. A device may have sent thousands, and each
-- costs time when clients ask for a free hour.
create or replace function private.periods(business public.profiles, weekday integer)
returns table (opens integer, closes integer)
language sql immutable rows 2 set search_path = '' as $$
  select private.minute_of(period ->> 0), private.minute_of(period ->> 1)
    from jsonb_path_query(private.working_hours(business) -> weekday::text, '$[0 to 11]') period
$$;

create or replace function private.days_off(business public.profiles) returns table (first text, last text)
language sql immutable rows 5 set search_path = '' as $$
  select period ->> 'start', period ->> 'end' from jsonb_path_query(business.time_off, '$[0 to 499]') period
$$;
