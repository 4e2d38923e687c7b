-- The times of the owner are asked for by the member "owner" or by none, who also attends the visits of members who have
-- left. Other calendars count for all. Without a team nobody else can give a class: one that somebody comes to takes an
-- hour, like a visit without a length. `openTimes` in the app has the same rule.
create or replace function private.taken(owner uuid, day date, member text)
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
     and not exists (select from team)
     and (jsonb_path_exists(members, '$[*]')
          or exists (select from public.class_bookings booking
                      where user_id = owner and group_id = class.id and date = day and status = 'confirmado'
                        and not deleted))
  union all
  select extract(epoch from greatest(starts_at, day) - day) / 60, extract(epoch from least(ends_at, day + 1) - day) / 60
    from public.external_busy
   where user_id = owner and starts_at < day + 1 and ends_at > day
$$;
