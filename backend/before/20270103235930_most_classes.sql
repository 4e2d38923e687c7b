-- Nobody gives more classes than these. A device may have sent thousands, and each costs time on a page open to all.
create or replace function private.open_classes(business public.profiles)
returns table (class public.class_groups, day date)
language sql stable set search_path = '' as $$
  select class, day
    from public.class_groups class
    cross join private.local_time(business.timezone) clock
    cross join lateral (select clock::date + ahead from generate_series(0, 13) ahead) days (day)
   where class.user_id = business.user_id
     and class.id in (select id from public.class_groups
                       where user_id = business.user_id and online and not deleted
                       order by created_at, id limit 200)
     and class.days @> to_jsonb(extract(dow from day)::integer)
     and private.class_start(class, day) > clock
     and not exists (select from private.days_off(business) where day::text between first and last)
$$;
