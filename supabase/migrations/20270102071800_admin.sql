-- What the people who run the service see of its use and its failures, and what is tidied up every night. Days are
-- those of Salvador, wherever the database stands.

-- Devices only add to it: nobody reads the events through the API.
create table public.app_events (
  id bigint generated always as identity primary key,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  kind text not null check (kind in ('open', 'screen', 'login', 'error', 'milestone')),
  name text not null check (length(name) <= 60),
  area text check (area in ('geral', 'servicos', 'loja', 'pessoal')),
  detail text check (length(detail) <= 500),
  version text check (length(version) <= 20),
  platform text not null check (length(platform) <= 20),
  at timestamptz not null
);
create index on public.app_events (user_id, at);
create index on public.app_events (user_id, kind, at) where kind in ('login', 'milestone');
create index on public.app_events (at) where kind = 'error';
create index on public.app_events (at) where kind = 'open' and detail is not null;
create index on public.app_events (at);
select private.limit_rows('app_events');

alter table public.app_events enable row level security;
create policy own_events on public.app_events for insert to authenticated
  with check (user_id = (select private.active_user()));
-- Without a right to the column `user_id`, a device can't name anyone but its own user.
grant insert (kind, name, area, detail, version, platform, at) on public.app_events to authenticated;

-- Devices send late what they noted without a network, and some have a wrong clock. A time that is ahead by more than a
-- day, or older than what is kept, is moved to the nearest that can be.
create function private.time_event() returns trigger language plpgsql set search_path = '' as $$
begin
  new.at := least(greatest(new.at, now() - interval '13 months'), now() + interval '1 day');
  return new;
end $$;
create trigger time_event before insert on public.app_events
  for each row execute function private.time_event();

-- Usage events are kept for 13 months, as the terms promise.
create function private.drop_old_events() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  delete from public.app_events where at < now() - interval '13 months';
  return null;
end $$;
create trigger drop_old_events after insert on public.app_events
  for each statement execute function private.drop_old_events();

-- Nearly all events are opened screens: they are counted by day, and not kept.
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

create function private.only_admins() returns void language plpgsql stable set search_path = '' as $$
begin
  if not public.is_admin() then
    raise insufficient_privilege using message = 'só para quem administra o serviço';
  end if;
end $$;

-- The work areas in which an account has records of its own.
create function private.areas_of(person uuid) returns text[] language sql stable set search_path = '' as $$
  select array_remove(array[
    case when exists (select from public.clients where user_id = person and not deleted and not sample)
           or exists (select from public.appointments where user_id = person and not deleted and not sample)
         then 'servicos' end,
    case when exists (select from public.products where user_id = person and not deleted and not starts_with(id, 'demo-'))
           or exists (select from public.sales where user_id = person and not deleted and not starts_with(id, 'demo-'))
         then 'loja' end,
    case when exists (select from public.fin_transactions
                       where user_id = person and not deleted and not starts_with(id, 'demo-'))
         then 'pessoal' end
  ], null)
$$;

create function private.sign_in_kinds(password text, providers jsonb) returns text[]
language sql immutable set search_path = '' as $$
  select case when kinds = '{}' then array['codigo'] else kinds end
    from (select array_remove(array[
            case when password <> '' then 'senha' end, case when providers ? 'google' then 'google' end
          ], null) as kinds) found
$$;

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

create function public.admin_overview() returns json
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
grant execute on function public.admin_overview to authenticated;

-- The newest accounts first.
create function public.admin_users(p_search text default null, p_limit integer default 200, p_offset integer default 0)
returns json language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.only_admins();
  return (
    with page as materialized (
      select u.id, coalesce(u.email, u.phone) as email, nullif(p.name, '') as name,
             nullif(p.profession, '') as profession, u.created_at,
             private.sign_in_kinds(u.encrypted_password, u.raw_app_meta_data -> 'providers') as methods
        from auth.users u left join public.profiles p on p.user_id = u.id
       where p_search is null
          or strpos(private.folded(concat_ws(' ', p.name, u.email, u.phone)), private.folded(p_search)) > 0
       order by u.created_at desc, u.id
       limit p_limit offset p_offset
    )
    select coalesce(json_agg(people order by created_at desc, id), '[]') from (
      select page.*, seen.at as last_seen, seen.platform, seen.version, private.areas_of(id) as areas,
             login.name as last_method, login.at as last_login,
             exists (select from private.blocked_users where user_id = page.id) as blocked
        from page
        left join lateral (select at, platform, version from public.app_events
                            where user_id = page.id order by at desc limit 1) seen on true
        left join lateral (select at, name from public.app_events
                            where user_id = page.id and kind = 'login' order by at desc limit 1) login on true
    ) people
  );
end $$;
grant execute on function public.admin_users to authenticated;

create function public.admin_set_blocked(p_user uuid, p_blocked boolean) returns void
language plpgsql security definer set search_path = '' as $$
begin
  perform private.only_admins();
  perform private.require(p_user <> auth.uid(), 'ninguém bloqueia a própria conta');
  if p_blocked then
    insert into private.blocked_users (user_id) values (p_user) on conflict do nothing;
  else
    delete from private.blocked_users where user_id = p_user;
  end if;
end $$;
grant execute on function public.admin_set_blocked to authenticated;

create function public.admin_errors(p_limit integer default 100) returns json
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.only_admins();
  return (
    select coalesce(json_agg(errors order by at desc), '[]') from (
      select e.at, e.name, e.platform, e.version, e.detail, nullif(p.name, '') as user_name, e.user_id
        from public.app_events e left join public.profiles p using (user_id)
       where e.kind = 'error' order by e.at desc limit p_limit
    ) errors
  );
end $$;
grant execute on function public.admin_errors to authenticated;

create function public.admin_auth_stats() returns json
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.only_admins();
  return (
    select json_build_object(
      'accounts', (
        select json_build_object(
                 'password', count(*) filter (where 'senha' = any (kinds)),
                 'google', count(*) filter (where 'google' = any (kinds)),
                 'code_only', count(*) filter (where 'codigo' = any (kinds)))
          from auth.users, private.sign_in_kinds(encrypted_password, raw_app_meta_data -> 'providers') as kinds),
      'logins30', (
        select coalesce(json_object_agg(name, n order by n desc, name), '{}') from (
          select name, count(*) as n from public.app_events
           where kind = 'login' and at > now() - interval '30 days' group by name) logins)
    )
  );
end $$;
grant execute on function public.admin_auth_stats to authenticated;

-- The levels are those of the course in the app: `levelOf`. Progress that is no map of lessons counts as none.
create function public.admin_edu_stats() returns json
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
              from public.edu_progress where not deleted) progress
  );
end $$;
grant execute on function public.admin_edu_stats to authenticated;

-- Who signed up in the last days: how many reached a first win, how soon, and who came back on a later day. Somebody
-- with two work areas counts in both; who never got to choose one counts as without.
create function public.admin_activation(p_days integer) returns json
language plpgsql stable security definer set search_path = '' as $$
declare
  today date := now() at time zone 'America/Bahia';
begin
  perform private.only_admins();
  return (
    with people as materialized (
      select u.created_at, today - u.day as age, m.reached, m.won - u.created_at as took,
             string_to_array(substring(m.choice from 'areas=([a-z+]+)'), '+') as chosen,
             substring(m.choice from 'prof=([a-z0-9_-]+)') as profession,
             array(select later from unnest(array[1, 7, 30]) as later
                    where exists (select from public.app_events
                                   where user_id = u.id and kind = 'open'
                                     and at >= (u.day + later)::timestamp at time zone 'America/Bahia'
                                     and at < (u.day + later + 1)::timestamp at time zone 'America/Bahia')) as back
        from (select id, created_at, (created_at at time zone 'America/Bahia')::date as day from auth.users
               where created_at > now() - make_interval(days => p_days)) u
       cross join lateral (
              select coalesce(array_agg(name), '{}') as reached, max(detail) filter (where name = 'onboarding') as choice,
                     min(at) filter (where starts_with(name, 'primeiro_')) as won
                from public.app_events where user_id = u.id and kind = 'milestone') m
    ), groups as (
      select grp, k, count(*) as users,
             count(took) as primeira_vitoria,
             count(*) filter (where took < interval '1 day') as vitoria_1dia,
             round(percentile_cont(0.5) within group (order by greatest(extract(epoch from took), 0) / 60)
                     filter (where took is not null)) as min_ate_vitoria,
             count(*) filter (where 'primeiro_cliente' = any (reached)) as cliente,
             count(*) filter (where 'primeiro_agendamento' = any (reached)) as agendamento,
             count(*) filter (where 'primeiro_recibo' = any (reached)) as recibo,
             count(*) filter (where 'primeiro_extrato' = any (reached)) as extrato,
             count(*) filter (where 'primeiro_lancamento' = any (reached)) as lancamento,
             count(*) filter (where 1 = any (back)) as d1,
             count(*) filter (where 7 = any (back)) as d7,
             count(*) filter (where 30 = any (back)) as d30,
             count(*) filter (where age >= 1) as e1,
             count(*) filter (where age >= 7) as e7,
             count(*) filter (where age >= 30) as e30
        from people
       cross join lateral (
              select 'total', 'total'
              union all select 'area', area from unnest(array['servicos', 'loja', 'pessoal']) as area where area = any (chosen)
              union all select 'area', 'nenhuma' where not coalesce(chosen && array['servicos', 'loja', 'pessoal'], false)
              union all select 'profissao', profession where profession is not null) as belongs (grp, k)
       group by grp, k
    )
    select json_build_object('groups', coalesce(json_agg(groups order by users desc, k), '[]')) from groups
  );
end $$;
grant execute on function public.admin_activation to authenticated;

-- How long the app took to open, in the steps that devices report.
create function public.admin_boot_times(p_days integer) returns json
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.only_admins();
  return (
    select coalesce(json_agg(times order by platform, bucket like '%>=%', length(bucket), bucket), '[]') from (
      select platform, detail as bucket, count(*) as n from public.app_events
       where kind = 'open' and detail ~ '^boot(<|>=)\d+$' and at > now() - make_interval(days => p_days)
       group by platform, detail) times
  );
end $$;
grant execute on function public.admin_boot_times to authenticated;

-- Every night: hosted by schedule, on a machine of one's own by a timer of the server.
create function private.nightly() returns void language plpgsql set search_path = '' as $$
begin
  -- The console shows 30 days of these.
  delete from private.screen_days where day < current_date - 60;
  delete from private.active_days where day < current_date - 60;
  delete from private.resting_slugs where since < now() - interval '1 year';
  delete from private.mails_of_gone where day < current_date - 1;
  if to_regnamespace('net') is not null and to_regnamespace('vault') is not null then
    execute $sql$
      select net.http_post(url := decrypted_secret || '/functions/v1/clean-up')
        from vault.decrypted_secrets where name = 'backend_url'
    $sql$;
  end if;
end $$;

do $$ begin
  if exists (select from pg_available_extensions where name = 'pg_cron')
    and exists (select from pg_available_extensions where name = 'pg_net') then
    create extension if not exists pg_cron with schema pg_catalog;
    create extension if not exists pg_net;
    -- Three in the morning in Brasília.
    perform cron.schedule('nightly', '0 6 * * *', 'select private.nightly()');
  end if;
end $$;
