-- Without a member everybody's visits count; the owner is the member "owner" and attends those of members who have left.
-- Other calendars count for all.
create or replace function private.taken(owner uuid, day date, member text)
returns table (since integer, until integer)
language sql stable rows 20 set search_path = '' as $$
  select private.minute_of(time), private.minute_of(time) + coalesce(nullif(duration_min, 0), 60)
    from public.appointments visit
   where user_id = owner and date = day and not deleted and not sample and status not in ('Cancelado', 'No-show')
     and (member is null or member = coalesce(
       (select id from public.team_members where user_id = owner and id = visit.member_id and active and not deleted),
       'owner'))
  union all
  select extract(epoch from greatest(starts_at, day) - day) / 60, extract(epoch from least(ends_at, day + 1) - day) / 60
    from public.external_busy
   where user_id = owner and starts_at < day + 1 and ends_at > day
$$;
