-- The client's page says what is left to pay also where no Pix is received.
create or replace function public.get_booking(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.booking(visit) || jsonb_build_object(
           'timezone', (select timezone from public.profiles where user_id = visit.user_id),
           'due', case when visit.status = 'Cancelado' then 0 else private.amount_due(visit) end)
    from private.visit(p_token) visit
$$;
