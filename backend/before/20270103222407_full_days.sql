-- What is taken of a day is joined once, and not gone through for every start: a day may hold thousands of visits.
create or replace function private.open_times(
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
     -- Without its ends: one may begin when the other is over.
     and not spans && numrange(start, start + minutes, '()')
   order by start
$$;
