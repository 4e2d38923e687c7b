-- The professional's agenda: visits and what holds of them, and the times that are free. Devices write visits through
-- the API; clients answer by public procedures.

create table public.appointments (
  -- No foreign key: an appointment may arrive before its client, and outlives it.
  client_id text not null default '',
  date date,
  time text not null default '' constraint longest_time check (length(time) <= 200),
  service text constraint longest_service check (length(service) <= 2000),
  value numeric,
  status text not null default 'Agendado' constraint longest_status check (length(status) <= 200),
  payment text not null default 'Pendente',
  -- What came in for it, payment by payment: a list of {id, on, amount}.
  parts jsonb,
  sample boolean not null default false,
  duration_min integer not null default 60,
  source text not null default 'app' constraint longest_source check (length(source) <= 200),
  pending_approval boolean not null default false,
  -- Confirmed without anybody having looked at it.
  auto_confirmed boolean not null default false,
  -- The name as the client typed it. The pages greet with it: the name that a phone number has in the professional's
  -- list is not told to whoever types that number.
  booked_as text constraint longest_booked_as check (length(booked_as) <= 200),
  -- Whoever has it may answer for the client.
  confirm_token text not null unique default private.new_token(),
  client_response text,
  client_message text constraint longest_client_message check (length(client_message) <= 2000),
  responded_at timestamptz,
  client_note text constraint longest_client_note check (length(client_note) <= 2000),
  accepted_policy_at timestamptz,
  package_id text,
  coupon text,
  discount numeric not null default 0,
  member_id text,
  noshow_fee numeric,
  -- A missed visit that is charged for has the fee as its value. Its price comes back when the fee is taken away.
  price_before_fee numeric,
  deposit numeric,
  deposit_status text,
  deposit_reported_at timestamptz,
  gift_card_id text,
  gift_amount numeric,
  club_member_id text,
  video_url text constraint longest_video_url check (length(video_url) <= 2000),
  checked_in_at timestamptz,
  started_at bigint,
  rating integer,
  rating_comment text constraint longest_rating_comment check (length(rating_comment) <= 2000),
  rated_at timestamptz,
  nps integer,
  survey_answer text,
  rating_public boolean not null default false,
  rating_hidden boolean not null default false
);
select private.synced_table('appointments');
create index on public.appointments (user_id, date);
create index on public.appointments (user_id, client_id);
create index on public.appointments (user_id, package_id) where package_id is not null;
create index on public.appointments (user_id) where rating is not null;

-- Another client, another link: the old one would open the visit of somebody else. Who is in the list twice, under one
-- first name, keeps hers.
create function private.new_visit_link() returns trigger language plpgsql security definer set search_path = '' as $$
begin
  if (select count(*) < 2 or count(distinct private.folded(private.first_name(name))) > 1
        from public.clients where user_id = new.user_id and id in (old.client_id, new.client_id)) then
    new.confirm_token := private.new_token();
    new.booked_as := null;
  end if;
  return new;
end $$;
-- Triggers run in the order of their names: an older edit has been refused by then.
create trigger new_link before update on public.appointments
  for each row when (new.client_id <> old.client_id) execute function private.new_visit_link();

create function private.starts_at(visit public.appointments) returns timestamp
language sql immutable set search_path = '' as $$
  select visit.date + make_interval(mins => coalesce(private.minute_of(visit.time), 0))
$$;

-- Over, and not merely begun: a client may still be on the way into the video call.
create function private.is_over(visit public.appointments, clock timestamp) returns boolean
language sql immutable set search_path = '' as $$
  select visit.status in ('Realizado', 'No-show')
    or clock >= private.starts_at(visit) + make_interval(mins => coalesce(nullif(visit.duration_min, 0), 60))
$$;

-- A request that the professional has not accepted yet.
create function private.is_request(visit public.appointments) returns boolean
language sql immutable set search_path = '' as $$
  select visit.pending_approval and visit.status = 'Agendado'
$$;

-- In a shop of several people the client's pages name the one who attends.
create function private.attendant(visit public.appointments) returns text
language sql stable set search_path = '' as $$
  select name from public.team_members where user_id = visit.user_id and id = visit.member_id
$$;

-- What pays for a visit, a package or the club, with what that includes in words; null where none does. It does already, or
-- will once all that the client has booked is done, each visit on its own day. The app has the same rule; both are held to
-- the same cases. What was done is counted once, and no client has more to come, or has bought more, than is looked at here:
-- a device may have sent thousands.
create function private.payer_of(visit public.appointments) returns jsonb
language plpgsql stable set search_path = '' as $$
declare
  zone text := (select timezone from public.profiles where user_id = visit.user_id);
  member public.club_members;
  bought public.packages[];
  sold public.packages;
  booked record;
  -- How many visits each month of the club, and each package, has taken so far.
  taken jsonb;
  payer text;
  by_club boolean;
begin
  if visit.status not in ('Agendado', 'Confirmado') then
    return case
      when coalesce(visit.club_member_id, '') not in ('', 'avulso') then jsonb_build_object('by', 'club', 'includes',
        (select nullif(services, '') from public.club_members where user_id = visit.user_id and id = visit.club_member_id))
      when coalesce(visit.package_id, '') not in ('', 'avulso') then jsonb_build_object('by', 'package', 'includes',
        (select nullif(name, '') from public.packages where user_id = visit.user_id and id = visit.package_id))
    end;
  end if;
  select * into member from public.club_members
   where user_id = visit.user_id and client_id = visit.client_id and status = 'ativo' and not deleted
   order by created_at, id collate "C" limit 1;
  bought := array(
    select package from public.packages package
     where user_id = visit.user_id and client_id = visit.client_id and not deleted
     order by created_at desc limit 200);
  select coalesce(jsonb_object_agg(by, visits), '{}') into taken
    from (select to_char(date, 'YYYY-MM'), count(*) from public.appointments
           where user_id = visit.user_id and club_member_id = member.id and status = 'Realizado' and not deleted
           group by 1
          union all
          select package_id, count(*) from public.appointments
           where user_id = visit.user_id and package_id in (select id from unnest(bought)) and status = 'Realizado'
             and not deleted
           group by 1) done (by, visits);

  for booked in
    select id, date, payment from public.appointments
     where user_id = visit.user_id and client_id = visit.client_id and status in ('Agendado', 'Confirmado')
       and coalesce(package_id, '') = '' and coalesce(club_member_id, '') = '' and coalesce(gift_card_id, '') = ''
       and not deleted and not sample
     order by date, time, id collate "C" limit 1000
  loop
    payer := null;
    by_club := member.id is not null and booked.payment = 'Pendente' and booked.date >= member.start_date
      and (member.sessions = 0
           or member.sessions > coalesce((taken ->> to_char(booked.date, 'YYYY-MM'))::integer, 0));
    if by_club then
      payer := to_char(booked.date, 'YYYY-MM');
    else
      select * into sold from unnest(bought)
       where (expires_on is null or expires_on >= booked.date)
         and sessions_total > coalesce((taken ->> id)::integer, 0)
       order by created_at, id collate "C" limit 1;
      if (to_timestamp(sold.created_at / 1000.0) at time zone zone)::date <= booked.date then payer := sold.id; end if;
    end if;
    if booked.id = visit.id then
      return case
        when by_club then jsonb_build_object('by', 'club', 'includes', nullif(member.services, ''))
        when payer is not null then jsonb_build_object('by', 'package', 'includes', nullif(sold.name, ''))
      end;
    end if;
    if payer is not null then
      taken := taken || jsonb_build_object(payer, coalesce((taken ->> payer)::integer, 0) + 1);
    end if;
  end loop;
  return null;
end $$;

-- What came in so far. The app has the same rule: a "resto" that stands in an open record was taken back.
create function private.so_far(parts jsonb) returns numeric language sql immutable set search_path = '' as $$
  select coalesce(sum((part ->> 'amount')::numeric) filter (where part ->> 'id' <> 'resto'), 0)
    from jsonb_array_elements(case when jsonb_typeof(parts) = 'array' then parts else '[]' end) part
$$;

-- Whether the professional still looks for a deposit. What was bought ahead, or paid in full, needs none; what a client says
-- to have paid is looked for all the same.
create function private.awaits_deposit(visit public.appointments) returns boolean
language sql stable set search_path = '' as $$
  select visit.deposit > 0 and visit.payment <> 'Pago'
     and (coalesce(visit.deposit_status, '') = 'informado'
          or coalesce(visit.deposit_status, '') = 'pendente' and private.payer_of(visit) is null)
$$;

-- What sales at the till have paid of a visit while the client still owes them.
create function private.on_credit(visit public.appointments) returns numeric
language sql stable set search_path = '' as $$
  select coalesce(sum((part ->> 'amount')::numeric), 0)
    from jsonb_array_elements(case when jsonb_typeof(visit.parts) = 'array' then visit.parts else '[]' end) part
    join public.sales sale on sale.user_id = visit.user_id and 'venda:' || sale.id = part ->> 'id'
   where not sale.paid
$$;

-- What the client gave for this visit alone. A gift card has its money back when nothing comes of the visit.
create function private.received(visit public.appointments) returns numeric
language sql stable set search_path = '' as $$
  select greatest(0, round(case
    when visit.payment <> 'Pago' then
      private.so_far(visit.parts) + case when visit.deposit_status = 'pago' then coalesce(visit.deposit, 0) else 0 end
    when private.payer_of(visit) is not null then 0
    else coalesce(visit.value, 0) - coalesce(visit.gift_amount, 0)
      - case when visit.deposit_status = 'devolvido' then coalesce(visit.deposit, 0) else 0 end
  end - private.on_credit(visit), 2))
$$;

-- Who missed a visit owes the fee for that, which is the visit's value then, or nothing at all.
create function private.amount_due(visit public.appointments) returns numeric
language sql stable set search_path = '' as $$
  select case
    when visit.payment = 'Pago' or (visit.status = 'No-show' and coalesce(visit.noshow_fee, 0) = 0)
      or private.payer_of(visit) is not null then 0
    else greatest(0, round(
      coalesce(visit.value, 0) - coalesce(visit.gift_amount, 0)
        - case when visit.deposit_status = 'pago' then coalesce(visit.deposit, 0) else 0 end
        - private.so_far(visit.parts), 2))
  end
$$;

-- Another calendar of the professional, whose times are taken too.
create table public.external_calendars (
  user_id uuid primary key default auth.uid() references auth.users on delete cascade,
  -- Null when only files were imported.
  url text,
  -- The last import that worked, and how many busy times it brought.
  synced_at timestamptz,
  events integer not null default 0,
  -- Why the last one failed; null when it worked.
  error text
);
select private.limit_rows('external_calendars');

-- Goes with its calendar.
create table public.external_busy (
  id bigint generated always as identity primary key,
  user_id uuid not null default auth.uid() references public.external_calendars on delete cascade,
  -- As the clock on the professional's wall shows it.
  starts_at timestamp not null,
  ends_at timestamp not null
);
create index on public.external_busy (user_id, ends_at);
select private.limit_rows('external_busy');
-- Every import brings all of its busy times anew.
create trigger uncount_rows after delete on public.external_busy referencing old table as gone
  for each statement execute function private.count_rows();

alter table public.external_calendars enable row level security;
alter table public.external_busy enable row level security;
create policy own_rows on public.external_calendars to authenticated
  using (user_id = (select private.active_user()));
create policy own_rows on public.external_busy to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update, delete on public.external_calendars to authenticated;
grant select, insert, delete on public.external_busy to authenticated;

-- Puts an import, a list of {start, end}, in the place of the last one: all of it or nothing, so that no taken time is
-- free for a moment. Without an address the stored one stays. Gives the number of busy times.
create function public.replace_external_busy(p_spans jsonb, p_url text default null) returns integer
language plpgsql set search_path = '' as $$
declare
  spans integer := jsonb_array_length(p_spans);
begin
  -- First the calendar: a second import waits here for the end of this one.
  insert into public.external_calendars as calendar (url, synced_at, events) values (p_url, now(), spans)
  on conflict (user_id) do update set
    url = coalesce(excluded.url, calendar.url),
    synced_at = excluded.synced_at,
    events = excluded.events,
    error = null;

  delete from public.external_busy where user_id = auth.uid();
  insert into public.external_busy (starts_at, ends_at)
  select span.start, span."end" from jsonb_to_recordset(p_spans) as span (start timestamp, "end" timestamp);
  return spans;
end $$;
grant execute on function public.replace_external_busy to authenticated;

-- From here on: when a business has room for a client, inside its hours, clear of its visits and of what another
-- calendar holds. Users write what they like into the JSON of their profile, so it is read without a cast that could
-- fail: a path gives no rows for what is missing or of another kind.

-- The times of the owner are asked for by the member "owner" or by none, who also attends the visits of members who
-- have left, and gives the classes: one that somebody comes to takes an hour, like a visit without a length. Other
-- calendars count for all. `agendaOf` in the app has the same rule.
create function private.taken(owner uuid, day date, member text)
returns table (since integer, until integer)
language sql stable rows 20 set search_path = '' as $$
  with team as (select id from public.team_members where user_id = owner and active and not deleted)
  select private.minute_of(time), private.minute_of(time) + coalesce(nullif(duration_min, 0), 60)
    from public.appointments visit
   where user_id = owner and date = day and not deleted and not sample and status not in ('Cancelado', 'No-show')
     and coalesce(member, 'owner') = coalesce((select id from team where id = visit.member_id), 'owner')
  union all
  select private.minute_of(time), private.minute_of(time) + 60
    -- As many as are open to clients: a device may have sent thousands.
    from (select * from public.class_groups where user_id = owner and not deleted order by created_at, id limit 200) class
   where days @> to_jsonb(extract(dow from day)::integer)
     and coalesce(member, 'owner') = 'owner'
     and (jsonb_path_exists(members, '$[*]')
          or exists (select from public.class_bookings booking
                      where user_id = owner and group_id = class.id and date = day and status = 'confirmado'
                        and not deleted))
  union all
  select extract(epoch from greatest(starts_at, day) - day) / 60, extract(epoch from least(ends_at, day + 1) - day) / 60
    from public.external_busy
   where user_id = owner and starts_at < day + 1 and ends_at > day
$$;

-- Whether a person was marked as away for that day, the owner being null there. `isAway` in the app has the same rule.
create function private.is_away(business public.profiles, day date, member text) returns boolean
language sql immutable set search_path = '' as $$
  select coalesce(
    business.rotation ->> 'awayDate' = day::text
      and business.rotation -> 'away' @> coalesce(to_jsonb(nullif(member, 'owner')), 'null'), false)
$$;

-- Every start that lies inside the working hours and clear of what is taken. `openTimes` in the app has the same rule;
-- both are held to lib/agenda/slots.cases.json. What is taken of a day is joined once, and not gone through for every
-- start: a day may hold thousands of visits.
create function private.open_times(
  business public.profiles, day date, minutes integer, member text, earliest timestamp
) returns setof integer
language sql stable set search_path = '' as $$
  with busy as materialized (
    select coalesce(range_agg(numrange(since, until, '[]')), '{}') as spans
      from private.taken(business.user_id, day, member)
     where since <= until
  )
  select start
    from busy,
         private.periods(business, extract(dow from day)::integer) period,
         generate_series(
           opens, closes - minutes, case when business.slot_step > 0 then business.slot_step else 30 end) start
   where day + make_interval(mins => start) >= earliest
     and not exists (select from private.days_off(business) where day::text between first and last)
     and not private.is_away(business, day, member)
     -- Without its ends: one may begin when the other is over.
     and not spans && numrange(start, start + minutes, '()')
   order by start
$$;

-- Those that a client may still take: not too soon, and not too far ahead.
create function private.bookable_times(business public.profiles, day date, minutes integer, member text)
returns setof integer
language sql stable set search_path = '' as $$
  select start
    from private.local_time(business.timezone) clock,
         private.open_times(
           business, day, minutes, member, clock + make_interval(hours => business.min_notice_hours)) start
   where day between clock::date and clock::date + business.days_ahead
$$;

-- Those that the page shows. Some businesses hide a share of them, so as not to look empty: always the same ones,
-- whoever asks, and never the first of a day.
create function private.shown_times(business public.profiles, day date, minutes integer, member text)
returns setof integer
language sql stable set search_path = '' as $$
  select start
    from (
      select start, count(*) over () as free, row_number() over (order by is_first, md5(day::text || start)) as place
        from (select start, start = min(start) over () as is_first
                from private.bookable_times(business, day, minutes, member) start) times
    ) places
   where place > floor(free * business.busy_hide_pct / 100.0)
   order by start
$$;

-- The agenda as a calendar that others subscribe to, by an address that only its owner gives out. A new token closes
-- the address that had the one before.
create function public.ensure_calendar_token(p_rotate boolean default false) returns text
language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
begin
  -- It may not have been sent yet: see `ensure_booking_slug`.
  insert into public.profiles (user_id, updated_at) values (me, 1) on conflict do nothing;
  update public.profiles set calendar_token = private.new_token()
   where user_id = me and (p_rotate or calendar_token is null);
  return (select calendar_token from public.profiles where user_id = me);
end $$;
grant execute on function public.ensure_calendar_token to authenticated;

-- The visits from today on, for the function `calendar`. Nobody guesses a token, so that callers need no count.
create function public.get_calendar(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  with business as (
    select user_id, name, timezone
      from public.profiles p
     where calendar_token = p_token and not exists (select from private.blocked_users b where b.user_id = p.user_id)
  ), visits as (
    select visit.*
      from public.appointments visit join business using (user_id)
     where not visit.deleted and visit.date >= private.local_time(business.timezone)::date
  )
  select jsonb_build_object(
    'name', name,
    'timezone', timezone,
    'visits', (select coalesce(jsonb_agg(jsonb_build_object(
                        'id', id, 'clientId', client_id, 'date', date, 'time', time, 'service', coalesce(service, ''),
                        'status', status, 'durationMin', duration_min) order by date, time, id), '[]')
                 from visits),
    'clients', (select coalesce(jsonb_agg(jsonb_build_object('id', id, 'name', client.name)), '[]')
                  from public.clients client
                 where client.user_id = business.user_id and not deleted and id in (select client_id from visits)))
  from business
$$;
