-- Who has bought sessions ahead, or is in the club, leaves no deposit for a visit that these pay.
create or replace function private.take_booking(
  business public.profiles, place text, p_service text, p_date date, p_time text, p_name text, p_phone text,
  p_note text, p_coupon text, p_member text, p_accept boolean, p_ref text
) returns jsonb
language plpgsql set search_path = '' as $$
declare
  typed_name text := private.typed(p_name, 80);
  typed_phone text := private.typed(p_phone, 30);
  member text := nullif(p_member, 'owner');
  offer record;
  client public.clients;
  visit public.appointments;
  discount numeric;
  deposit numeric;
  confirmed boolean;
begin
  select * into offer from private.services_of(business.user_id) where id = p_service;
  perform private.require(found and business.booking_enabled, 'agenda indisponível');
  perform private.require(length(typed_name) >= 2, 'falta o nome');
  perform private.require(private.phone_key(typed_phone) <> '', 'telefone inválido');
  perform private.require(private.policy(business) is null or p_accept, 'política não aceita');
  perform private.require(private.has_member(business.user_id, p_member), 'profissional indisponível');
  select * into client from private.client_of(business.user_id, typed_phone);

  -- Whoever has just booked this must not believe that somebody else was faster. Later it is told to nobody.
  perform private.require(
    not exists (
      select from public.appointments
       where user_id = business.user_id and client_id = client.id and booked_as = typed_name and date = p_date
         and time = p_time and service = offer.name and member_id is not distinct from member
         and status <> 'Cancelado' and not deleted and created_at > private.milliseconds(now() - interval '15 minutes')),
    'número já tem esse horário');
  perform private.require(not private.too_many_requests(business.user_id, typed_phone), 'muitos pedidos');
  -- Also a time that the page hides: it may have shown it a minute ago.
  perform private.require(
    private.minute_of(p_time) in (select private.bookable_times(business, p_date, offer.minutes, p_member)),
    'horário indisponível');
  discount := private.coupon_discount(
    business.coupons, p_coupon, offer.price, private.local_time(business.timezone)::date);
  perform private.require(p_coupon is null or discount is not null, 'cupom inválido');

  if client.id is null then
    insert into public.clients (user_id, id, name, phone, service, avg_value, source, updated_at)
    values (business.user_id, gen_random_uuid(), typed_name, typed_phone, offer.name, offer.price, 'booking',
            private.milliseconds())
    returning * into client;
  end if;
  -- Of two discounts the better one counts.
  discount := greatest(discount, private.accept_referral(business, client, p_ref, offer.price));
  deposit := private.deposit_due(business, client, offer.price - discount);
  confirmed := business.booking_auto_confirm and deposit = 0;

  insert into public.appointments (
    user_id, id, client_id, booked_as, date, time, duration_min, service, member_id, value, discount, coupon,
    deposit, deposit_status, status, pending_approval, auto_confirmed, source, client_note, accepted_policy_at,
    confirm_token, updated_at
  ) values (
    business.user_id, gen_random_uuid(), client.id, typed_name, p_date, p_time, offer.minutes, offer.name, member,
    offer.price - discount, discount, private.coupon_code(p_coupon),
    nullif(deposit, 0), case when deposit > 0 then 'pendente' end,
    case when confirmed then 'Confirmado' else 'Agendado' end, not confirmed, confirmed, 'online',
    private.typed(p_note, 300), case when p_accept then now() end, place, private.milliseconds()
  ) returning * into visit;
  -- Whether a package or the club pays for it shows once it stands among the client's visits.
  if deposit > 0 and private.is_paid_ahead(visit) then
    confirmed := business.booking_auto_confirm;
    update public.appointments set
      deposit = null, deposit_status = null, pending_approval = not confirmed, auto_confirmed = confirmed,
      status = case when confirmed then 'Confirmado' else 'Agendado' end
    where user_id = visit.user_id and id = visit.id returning * into visit;
  end if;

  perform private.require(
    not private.too_many_tries(
      business.user_id, concat_ws(' ', 'day', p_date),
      private.most_together(
        (select count(*) from public.appointments
          where user_id = business.user_id and date = p_date and status <> 'Cancelado' and not deleted and not sample),
        not exists (select from private.bookable_times(business, p_date, offer.minutes, p_member)))),
    'muitos pedidos');
  return private.booking_result(visit);
end $$;
