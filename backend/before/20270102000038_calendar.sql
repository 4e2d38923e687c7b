-- The agenda as a calendar that others subscribe to, by an address that only its owner gives out.

-- A new token closes the address that had the one before.
create function public.ensure_calendar_token(p_rotate boolean default false) returns text
language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
begin
  -- The profile may not have been sent yet. It is older than any that the device has.
  insert into public.profiles (user_id, updated_at) values (me, 0) on conflict do nothing;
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
grant execute on function public.get_calendar to service_role;
