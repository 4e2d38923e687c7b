-- The page on which a client sees one visit and answers for it.

create function private.visit(token text) returns setof public.appointments
language sql stable set search_path = '' as $$
  select a.* from public.appointments a
   where a.confirm_token = token and not a.deleted and not a.sample
     and not exists (select from private.blocked_users b where b.user_id = a.user_id)
$$;

create function private.starts_at(visit public.appointments) returns timestamp
language sql immutable set search_path = '' as $$
  select visit.date + make_interval(mins => coalesce(private.minute_of(visit.time), 0))
$$;

-- Over, and not merely begun: a client may still be on the way into the video call.
create function private.is_over(visit public.appointments, clock timestamp) returns boolean
language sql immutable set search_path = '' as $$
  select visit.status in ('Realizado', 'No-show')
    or clock >= private.starts_at(visit) + make_interval(mins => coalesce(nullif(visit.duration_min, 0), 60))
$$;

create function private.can_cancel(visit public.appointments, business public.profiles, clock timestamp)
returns boolean
language sql immutable set search_path = '' as $$
  select business.cancel_hours = 0 or clock <= private.starts_at(visit) - make_interval(hours => business.cancel_hours)
$$;

-- A request that the professional has not accepted yet.
create function private.is_request(visit public.appointments) returns boolean
language sql immutable set search_path = '' as $$
  select visit.pending_approval and visit.status = 'Agendado'
$$;

create function private.amount_due(visit public.appointments) returns numeric
language sql immutable set search_path = '' as $$
  select case when visit.payment = 'Pago' then 0 else greatest(0, round(
    coalesce(visit.value, 0) - coalesce(visit.gift_amount, 0)
      - case when visit.deposit_status = 'pago' then coalesce(visit.deposit, 0) else 0 end, 2)) end
$$;

create function private.booking(visit public.appointments) returns jsonb
language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    -- As people address each other: Ana, but Dona Ana.
    'client_first_name', coalesce(substring(trim(coalesce(visit.booked_as, client.name)) from
      '(?i)^(?:(?:seu|dona|sra?|dra?|profa?|tia|tio)\.?\s+)?\S+'), ''),
    'date', visit.date,
    'time', visit.time,
    'service', coalesce(visit.service, ''),
    'value', visit.value,
    'status', visit.status,
    'payment', visit.payment,
    'pending', private.is_request(visit),
    'expired', private.is_over(visit, clock),
    'client_response', visit.client_response,
    'deposit', case when visit.deposit > 0 and visit.deposit_status is not null then
                 jsonb_build_object('status', visit.deposit_status, 'amount', visit.deposit) end,
    -- Nobody pays for a visit that was cancelled.
    'pix', case when visit.status <> 'Cancelado' then private.pix(business) ||
             jsonb_build_object('amount', private.amount_due(visit), 'txid_seed', visit.id) end,
    -- The page opens it: no other kind of address gets there.
    'video_url', case when visit.video_url ~* '^https://' then visit.video_url end,
    'contact', nullif(business.contact_phone, ''),
    'can_cancel', private.can_cancel(visit, business, clock),
    'cancel_hours', business.cancel_hours,
    'policy', nullif(business.cancel_policy, ''))
  from public.profiles business
  cross join private.local_time(business.timezone) clock
  left join public.clients client on client.user_id = visit.user_id and client.id = visit.client_id
  where business.user_id = visit.user_id
$$;

create function public.get_booking(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.booking(visit) from private.visit(p_token) visit
$$;

create function public.get_page_style_by_token(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select page_style from private.visit(p_token) join public.profiles using (user_id)
$$;

create function public.respond_booking(p_token text, p_action text, p_message text default null) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  visit public.appointments;
  business public.profiles;
  clock timestamp;
begin
  -- The professional may be changing the visit at this very moment.
  perform from public.appointments where confirm_token = p_token for update;
  select * into visit from private.visit(p_token);
  select * into business from public.profiles where user_id = visit.user_id;
  if not found then return null; end if;
  clock := private.local_time(business.timezone);

  -- Sent again because the answer got lost.
  if visit.status = 'Cancelado' and visit.client_response = 'cancelado' and p_action = 'cancelado' then
    return private.booking(visit);
  end if;
  perform private.require(p_action in ('confirmado', 'remarcar', 'cancelado'), 'resposta desconhecida');
  perform private.require(not private.is_over(visit, clock), 'link expirado');
  perform private.require(visit.status <> 'Cancelado', 'horário cancelado');
  perform private.require(p_action <> 'cancelado' or private.can_cancel(visit, business, clock), 'fora do prazo');
  -- Only the professional accepts a request, and knows whether the deposit has come.
  perform private.require(
    p_action <> 'confirmado'
      or not (private.is_request(visit) or coalesce(visit.deposit_status in ('pendente', 'informado'), false)),
    'aguardando o profissional');

  update public.appointments set
    client_response = p_action,
    client_message = private.typed(p_message, 300),
    responded_at = now(),
    status = case p_action when 'confirmado' then 'Confirmado' when 'cancelado' then 'Cancelado' else 'Agendado' end
  where user_id = visit.user_id and id = visit.id;
  return public.get_booking(p_token);
end $$;

-- The client says that the deposit is paid; the professional looks for it in the bank.
create function public.report_deposit(p_token text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  visit public.appointments;
begin
  perform from public.appointments where confirm_token = p_token for update;
  select * into visit from private.visit(p_token);
  if private.is_over(visit, (select private.local_time(timezone) from public.profiles where user_id = visit.user_id))
  then raise exception 'link expirado'; end if;

  update public.appointments set deposit_status = 'informado', deposit_reported_at = now()
   where user_id = visit.user_id and id = visit.id and deposit_status = 'pendente' and status <> 'Cancelado';
  return public.get_booking(p_token);
end $$;

grant execute on function
  public.get_booking, public.respond_booking, public.report_deposit, public.get_page_style_by_token
to anon, authenticated;
