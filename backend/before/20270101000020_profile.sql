-- The business: one record that its devices share, the newer change whole. Services and texts have rows of their own.
-- A device writes those first and the profile last: its new time tells the others that everything is there.

create table public.profiles (
  user_id uuid primary key default auth.uid() references auth.users on delete cascade,
  updated_at bigint not null,
  synced_at bigint not null,
  name text not null default '',
  profession text not null default '',
  onboarded boolean not null default false,
  timezone text not null default 'America/Bahia',
  photo text,
  photo_path text,
  bio text,
  city text,
  instagram text,
  address text,
  pix_key_type text,
  pix_key text,
  pix_name text,
  pix_city text,
  monthly_goal numeric,
  service_goals jsonb not null default '{}',

  booking_enabled boolean not null default false,
  booking_auto_confirm boolean not null default false,
  -- Made by the backend; devices read it, like the token of the calendar feed below.
  booking_slug text unique,
  -- Null until hours are set: see private.working_hours.
  working_hours jsonb,
  slot_step integer not null default 30,
  min_notice_hours integer not null default 2,
  days_ahead integer not null default 30,
  cancel_policy text,
  cancel_hours integer not null default 0,
  noshow_fee_type text not null default 'none',
  noshow_fee_value numeric,
  deposit_type text not null default 'none',
  deposit_value numeric,
  deposit_waive_visits integer not null default 0,
  contact_phone text,
  busy_hide_pct integer not null default 0,
  queue_enabled boolean not null default false,
  checkin_enabled boolean not null default false,
  time_off jsonb not null default '[]',
  rotation jsonb not null default '{}',
  calendar_token text unique,

  google_review_url text,
  survey jsonb not null default '{}',
  intake_questions jsonb not null default '[]',
  forms jsonb not null default '[]',
  loyalty jsonb not null default '{}',
  coupons jsonb not null default '[]',
  birthday_coupon jsonb not null default '{}',
  referral jsonb not null default '{}',

  brand_color text,
  page_style jsonb,
  vitrine jsonb not null default '{}'
);

create table public.message_templates (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  key text not null,
  body text not null,
  updated_at bigint not null,
  synced_at bigint not null,
  primary key (user_id, key)
);

create table public.services (
  name text not null default '',
  price numeric,
  frequency_days integer,
  duration_min integer,
  consumption jsonb not null default '[]',
  position integer not null default 0
);
select private.synced_table('services');

create trigger keep_newer before insert or update on public.profiles
  for each row execute function private.keep_newer();
create trigger keep_newer before insert or update on public.message_templates
  for each row execute function private.keep_newer();

alter table public.profiles enable row level security;
alter table public.message_templates enable row level security;
create policy own_rows on public.profiles to authenticated
  using (user_id = (select private.active_user()));
create policy own_rows on public.message_templates to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update on public.profiles, public.message_templates to authenticated;

alter publication supabase_realtime add table public.profiles;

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

-- From here on: its public address, and what all pages there share.

-- "Estúdio da Ana" is found at estudio-da-ana.
create function private.slug_of(name text) returns text language sql immutable set search_path = '' as $$
  select coalesce(nullif(trim('-' from left(words, 40)), ''), 'agenda')
    from regexp_replace(normalize(lower(name), nfd), '[\u0300-\u036f]', '', 'g') plain,
         regexp_replace(plain, '[^a-z0-9]+', '-', 'g') words
$$;

-- The last part of the business's public addresses. Once made it stays: clients have saved the links.
create function public.ensure_booking_slug() returns text
language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
  slug text;
  wanted text;
begin
  -- The profile may not have been sent yet. It is older than any that the device has.
  insert into public.profiles (user_id, updated_at) values (me, 0) on conflict do nothing;
  select booking_slug, private.slug_of(name) into slug, wanted from public.profiles where user_id = me for update;
  while slug is null loop
    begin
      update public.profiles set booking_slug = wanted where user_id = me returning booking_slug into slug;
    exception when unique_violation then
      -- Longer each time, so that there is always one left.
      wanted := wanted || '-' || floor(random() * 9000 + 1000);
    end;
  end loop;
  return slug;
end $$;
grant execute on function public.ensure_booking_slug to authenticated;

-- The business at a public address. The pages of a blocked account are closed.
create function private.business(slug text) returns setof public.profiles
language sql stable set search_path = '' as $$
  select p.* from public.profiles p
   where p.booking_slug = slug and not exists (select from private.blocked_users b where b.user_id = p.user_id)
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

create function public.get_page_style(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select page_style from private.business(p_slug)
$$;

grant execute on function public.get_brand, public.get_page_style to anon, authenticated;
