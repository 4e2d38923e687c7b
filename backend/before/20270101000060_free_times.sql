-- When a business has room for a client: inside its hours, clear of its visits and of what another calendar holds.
-- Users write what they like into the JSON of their profile, so it is read without a cast that could fail: a path
-- gives no rows for what is missing or of another kind.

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

-- Goes with its calendar.
create table public.external_busy (
  id bigint generated always as identity primary key,
  user_id uuid not null default auth.uid() references public.external_calendars on delete cascade,
  -- As the clock on the professional's wall shows it.
  starts_at timestamp not null,
  ends_at timestamp not null
);
create index on public.external_busy (user_id, ends_at);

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

-- What the clock on the wall of a business shows. A zone that nobody knows must not close its pages.
create function private.local_time(zone text, moment timestamptz default now()) returns timestamp
language plpgsql stable set search_path = '' as $$
begin
  return moment at time zone zone;
exception when invalid_parameter_value then
  return moment at time zone 'America/Bahia';
end $$;

-- The minute of the day at HH:MM; null for anything else.
create function private.minute_of(hhmm text) returns integer language sql immutable set search_path = '' as $$
  select case when hhmm ~ '^([01]\d|2[0-3]):[0-5]\d$' then left(hhmm, 2)::integer * 60 + right(hhmm, 2)::integer end
$$;

-- A moment as synced tables keep it.
create function private.milliseconds(moment timestamptz default now()) returns bigint
language sql stable set search_path = '' as $$
  select extract(epoch from moment) * 1000
$$;

create function private.hhmm(minute integer) returns text language sql immutable set search_path = '' as $$
  select to_char(make_interval(mins => minute), 'HH24:MI')
$$;

-- From here on, times are minutes of the day. The numbers of rows keep the planner from expecting thousands: it would
-- compile the query, which takes many times as long as running it.
create function private.periods(business public.profiles, weekday integer)
returns table (opens integer, closes integer)
language sql immutable rows 2 set search_path = '' as $$
  select private.minute_of(period ->> 0), private.minute_of(period ->> 1)
    from jsonb_path_query(private.working_hours(business) -> weekday::text, '$[*]') period
$$;

create function private.days_off(business public.profiles) returns table (first text, last text)
language sql immutable rows 5 set search_path = '' as $$
  select period ->> 'start', period ->> 'end' from jsonb_path_query(business.time_off, '$[*]') period
$$;

-- Without a member everybody's visits count; the owner is the member "owner". Other calendars count for all.
create function private.taken(owner uuid, day date, member text) returns table (since integer, until integer)
language sql stable rows 20 set search_path = '' as $$
  select private.minute_of(time), private.minute_of(time) + coalesce(nullif(duration_min, 0), 60)
    from public.appointments
   where user_id = owner and date = day and not deleted and not sample and status not in ('Cancelado', 'No-show')
     and (member is null or coalesce(nullif(member_id, ''), 'owner') = member)
  union all
  select extract(epoch from greatest(starts_at, day) - day) / 60, extract(epoch from least(ends_at, day + 1) - day) / 60
    from public.external_busy
   where user_id = owner and starts_at < day + 1 and ends_at > day
$$;
create index on public.appointments (user_id, date);

-- Every start that lies inside the working hours and clear of what is taken. `openTimes` in the app has the same rule;
-- both are held to lib/agenda/slots.cases.json.
create function private.open_times(
  business public.profiles, day date, minutes integer, member text, earliest timestamp
) returns setof integer
language sql stable set search_path = '' as $$
  select start
    from private.periods(business, extract(dow from day)::integer) period,
         generate_series(
           opens, closes - minutes, case when business.slot_step > 0 then business.slot_step else 30 end) start
   where day + make_interval(mins => start) >= earliest
     and not exists (select from private.days_off(business) where day::text between first and last)
     and not exists (
       select from private.taken(business.user_id, day, member) where start < until and start + minutes > since)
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
