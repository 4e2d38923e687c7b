-- What one device writes among the usage events breaks the console for nobody.

-- Devices send late what they noted without a network, and some have a wrong clock. A time that is ahead by more than a
-- day, or older than what is kept, is moved to the nearest that can be.
create function private.time_event() returns trigger language plpgsql set search_path = '' as $$
begin
  new.at := least(greatest(new.at, now() - interval '13 months'), now() + interval '1 day');
  return new;
end $$;
create trigger time_event before insert on public.app_events
  for each row execute function private.time_event();
delete from public.app_events where at > now() + interval '1 day' or at = '-infinity';

drop policy own_events on public.app_events;
create policy own_events on public.app_events for insert to authenticated
  with check (user_id = (select private.active_user()));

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
               select coalesce(json_agg(screens order by n desc, name), '[]') from (
                 select name, count(distinct user_id) as users, count(*) as n from public.app_events
                  where kind = 'screen' and starts_with(name, 'aprender') and at > now() - interval '30 days'
                  group by name) screens))
      from (select (select count(*) from jsonb_path_query(done, 'strict $.keyvalue()', silent => true)) as lessons,
                   jsonb_array_length(jsonb_path_query_array(quizzes, '$.* ? (@.ok == true)')) as quizzes
              from public.edu_progress) progress
  );
end $$;
