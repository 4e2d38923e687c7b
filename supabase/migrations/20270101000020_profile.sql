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
  using (user_id = (select private.active_user())) with check (user_id = (select private.active_user()));
create policy own_rows on public.message_templates to authenticated
  using (user_id = (select private.active_user())) with check (user_id = (select private.active_user()));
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
