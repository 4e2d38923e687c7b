-- A client in another country joins a video call too: their calendar has to know whose clock the time is of.
create or replace function public.get_booking(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.booking(visit) ||
         jsonb_build_object('timezone', (select timezone from public.profiles where user_id = visit.user_id))
    from private.visit(p_token) visit
$$;
