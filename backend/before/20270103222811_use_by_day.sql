-- Nearly all usage events were opened screens, and the console went through every one of them. They are counted by day
-- now; what else happens is kept as it was.

create table private.active_days (
  day date not null,
  user_id uuid not null references auth.users on delete cascade,
  platform text not null,
  primary key (user_id, day, platform)
);

create table private.screen_days (
  day date not null,
  user_id uuid not null references auth.users on delete cascade,
  area text not null,
  name text not null,
  opened integer not null,
  primary key (user_id, day, area, name)
);

-- Days are those of Salvador, as in all of the console.
create function private.count_use() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  today date := new.at at time zone 'America/Bahia';
begin
  -- The row policy, which refuses it, looks only at rows that are kept.
  if exists (select from private.blocked_users where user_id = new.user_id) then return new; end if;
  -- Nobody has more platforms or screens than these in a day, unless a device makes them up.
  insert into private.active_days (day, user_id, platform)
  select today, new.user_id, new.platform
   where 5 > (select count(*) from private.active_days where day = today and user_id = new.user_id)
  on conflict do nothing;
  if new.kind <> 'screen' then return new; end if;
  insert into private.screen_days as known (day, user_id, area, name, opened)
  select today, new.user_id, coalesce(new.area, 'geral'), new.name, 1
   where 200 > (select count(*) from private.screen_days where day = today and user_id = new.user_id)
  on conflict (user_id, day, area, name) do update set opened = known.opened + 1;
  return null;
end $$;
-- Triggers run in the order of their names: the time of the event is sound by then.
create trigger use_by_day before insert on public.app_events
  for each row execute function private.count_use();

insert into private.active_days (day, user_id, platform)
select distinct (at at time zone 'America/Bahia')::date, user_id, platform from public.app_events;
insert into private.screen_days (day, user_id, area, name, opened)
select (at at time zone 'America/Bahia')::date, user_id, coalesce(area, 'geral'), name, count(*)
  from public.app_events where kind = 'screen' and at > now() - interval '60 days' group by 1, 2, 3, 4;
delete from public.app_events where kind = 'screen';

-- How often each screen was opened in the last 30 days, and by how many: in two steps, which takes no sorting.
create function private.screens_of_month() returns table (area text, name text, n bigint, users bigint)
language sql stable set search_path = '' as $$
  select area, name, sum(opened)::bigint, count(*)
    from (select area, name, user_id, sum(opened) as opened
            from private.screen_days
           where day > (now() at time zone 'America/Bahia')::date - 30
           group by area, name, user_id) people
   group by area, name
   order by 3 desc, name
   -- The app has fewer.
   limit 200
$$;

create or replace function public.admin_overview() returns json
language plpgsql stable security definer set search_path = '' as $$
declare
  today date := now() at time zone 'America/Bahia';
begin
  perform private.only_admins();
  return (
    with active as materialized (
      select day, user_id, platform from private.active_days where day between today - 29 and today
    ), people as materialized (
      select max(day) as last from active group by user_id
    ), signups as materialized (
      select (created_at at time zone 'America/Bahia')::date as d, count(*) as n from auth.users group by 1
    )
    select json_build_object(
      'total', (select coalesce(sum(n), 0) from signups),
      'new7', (select coalesce(sum(n), 0) from signups where d > today - 7),
      'dau', (select count(*) from people where last = today),
      'wau', (select count(*) from people where last > today - 7),
      'mau', (select count(*) from people),
      'signups', (select coalesce(json_agg(signups order by d), '[]') from signups where d > today - 100),
      'active', (select coalesce(json_agg(days order by d), '[]')
                   from (select day as d, count(*) as n from (select distinct day, user_id from active) a group by day) days),
      'areas', (select coalesce(json_object_agg(area, n), '{}') from (
                  select area, count(*) as n from auth.users, unnest(private.areas_of(id)) as area group by area) areas),
      'platforms', (select coalesce(json_object_agg(platform, n order by n desc, platform), '{}') from (
                      select platform, count(*) as n from (select distinct platform, user_id from active) a
                       group by platform order by n desc, platform limit 10) platforms),
      'features', (select coalesce(json_agg(screens order by n desc, name), '[]') from private.screens_of_month() screens),
      'errors7', (select count(*) from public.app_events where kind = 'error' and at > now() - interval '7 days'),
      'blocked', (select count(*) from private.blocked_users)
    )
  );
end $$;

-- Progress that is no map of lessons counts as none.
create or replace function public.admin_edu_stats() returns json
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.only_admins();
  return (
    select json_build_object(
             'users', count(*),
             'withLesson', count(*) filter (where lessons > 0),
             'avgLessons', coalesce(round(avg(lessons), 1), 0),
             'levels', json_build_object(
               'semente', count(*) filter (where lessons < 8),
               'broto', count(*) filter (where lessons between 8 and 13),
               'arvore', count(*) filter (where lessons >= 14)),
             'quizOk', coalesce(sum(quizzes), 0),
             'screens30', (
               select coalesce(json_agg(screens order by n desc, name), '[]')
                 from (select name, users, n from private.screens_of_month() where starts_with(name, 'aprender')) screens))
      from (select (select count(*) from jsonb_path_query(done, 'strict $.keyvalue()', silent => true)) as lessons,
                   jsonb_array_length(jsonb_path_query_array(quizzes, '$.* ? (@.ok == true)')) as quizzes
              from public.edu_progress) progress
  );
end $$;
