-- A page sends a random key with each place that it asks for: a visit, a class, the queue. When the answer gets lost it
-- asks again with the same key, and only that brings back the place: names and phone numbers are known to many.

-- The token of a place follows from its key. Pages from before they had keys get one out of the blue.
create function private.place_token(owner uuid, key text) returns text
language sql volatile set search_path = '' as $$
  select case when length(key) >= 20 then left(encode(sha256(convert_to(owner || left(key, 100), 'utf8')), 'hex'), 32)
              else private.new_token() end
$$;

-- Visits.
drop function public.request_booking;
drop function private.take_booking;

-- Whoever calls this has locked the business.
create function private.take_booking(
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

create function public.request_booking(
  p_slug text, p_service text, p_date date, p_time text, p_name text, p_phone text, p_note text default null,
  p_coupon text default null, p_member text default null, p_accept boolean default false, p_ref text default null,
  p_key text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  business public.profiles;
  place text;
  visit public.appointments;
begin
  select * into business from private.business(p_slug);
  if private.too_many_tries(business.user_id, 'booking', 30) then return private.refusal('muitos pedidos'); end if;
  place := private.place_token(business.user_id, p_key);

  -- One request at a time for each business: this one sees what the one before it has taken.
  perform pg_advisory_xact_lock(hashtextextended(business.user_id::text, 0));
  select * into visit from public.appointments where user_id = business.user_id and confirm_token = place;
  if found then return private.booking_result(visit); end if;
  begin
    return private.take_booking(
      business, place, p_service, p_date, p_time, p_name, p_phone, p_note, p_coupon, p_member, p_accept, p_ref);
  exception when raise_exception then
    return private.refusal(sqlerrm);
  end;
end $$;

-- The queue: one place for each number.
drop function public.join_queue;
create function public.join_queue(
  p_slug text, p_name text, p_phone text, p_service text default null, p_key text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  typed_name text := private.typed(p_name, 80);
  typed_phone text := private.typed(p_phone, 30);
  business public.profiles;
  offer public.services;
  place text;
begin
  select * into business from private.business(p_slug) where queue_enabled;
  perform private.require(found, 'fila indisponível');
  perform private.require(length(typed_name) >= 2, 'falta o nome');
  perform private.require(private.phone_key(typed_phone) <> '', 'telefone inválido');
  -- Returned, not raised: whoever looks for somebody's number is counted with every try.
  if private.too_many_tries(business.user_id, 'queue') then return private.refusal('muitas entradas'); end if;
  place := private.place_token(business.user_id, p_key);

  -- One at a time for each business, as with bookings.
  perform pg_advisory_xact_lock(hashtextextended(business.user_id::text, 0));
  if exists (select from public.walkins where user_id = business.user_id and token = place) then
    return to_jsonb(place);
  end if;
  if exists (select from private.queue(business.user_id)
              where private.phone_key(phone) = private.phone_key(typed_phone)) then
    return private.refusal('número já está na fila');
  end if;

  if (select count(*) from private.queue(business.user_id)) >= 50 then return private.refusal('fila cheia'); end if;
  -- As many as can ask for a time.
  perform private.require(
    (select count(*) < 200 and count(*) filter (where private.phone_key(phone) = private.phone_key(typed_phone)) < 5
       from public.walkins
      where user_id = business.user_id and source = 'link'
        and created_at > private.milliseconds(now() - interval '1 hour')
        -- The index knows this one, which is never earlier.
        and synced_at > private.milliseconds(now() - interval '1 hour')),
    'muitas entradas');

  -- The Wi-Fi of the shop brings many at once; a queue has room for more than twice as many.
  if private.too_many_tries(business.user_id, 'queue place', 20) then return private.refusal('muitas entradas'); end if;

  select * into offer from public.services
   where user_id = business.user_id and name = p_service and not deleted order by position limit 1;
  insert into public.walkins (
    user_id, id, token, name, phone, service, duration_min, source, joined_at, updated_at
  ) values (
    business.user_id, gen_random_uuid(), place, typed_name, typed_phone,
    offer.name, offer.duration_min, 'link', private.milliseconds(), private.milliseconds()
  ) returning token into place;
  return to_jsonb(place);
end $$;

-- Classes: nobody has two places.
drop function public.book_class;
create function public.book_class(
  p_slug text, p_group text, p_date date, p_name text, p_phone text, p_key text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  typed_name text := private.typed(p_name, 80);
  typed_phone text := private.typed(p_phone, 30);
  business public.profiles;
  chosen public.class_groups;
  place text;
begin
  select * into business from private.business(p_slug);
  perform private.require(found, 'aula indisponível');
  perform private.require(length(typed_name) >= 2, 'falta o nome');
  perform private.require(private.phone_key(typed_phone) <> '', 'telefone inválido');
  -- Returned, not raised: whoever looks for somebody's booking is counted with every try.
  if private.too_many_tries(business.user_id, 'class', 30) then return private.refusal('muitas reservas'); end if;
  place := private.place_token(business.user_id, p_key);

  -- One at a time for each business: this one sees the places that are left.
  perform pg_advisory_xact_lock(hashtextextended(business.user_id::text, 0));
  if exists (select from public.class_bookings where user_id = business.user_id and token = place) then
    return jsonb_build_object('token', place);
  end if;
  select (class).* into chosen from private.open_classes(business) where (class).id = p_group and day = p_date;
  perform private.require(found, 'aula indisponível');
  if exists (
    select from public.class_bookings
     where user_id = business.user_id and group_id = p_group and date = p_date and lower(name) = lower(typed_name)
       and private.phone_key(phone) = private.phone_key(typed_phone) and status <> 'cancelado' and not deleted
  ) then
    return private.refusal('número já tem lugar');
  end if;

  -- As many as can ask for a time, and a few that are open.
  if (select count(*) >= 200
          or count(*) filter (where private.phone_key(phone) = private.phone_key(typed_phone)) >= 5
        from public.class_bookings
       where user_id = business.user_id and created_at > private.milliseconds(now() - interval '1 hour')
         -- The index knows this one, which is never earlier.
         and synced_at > private.milliseconds(now() - interval '1 hour'))
    or 10 <= (select count(*) from public.class_bookings
               where user_id = business.user_id and date >= private.local_time(business.timezone)::date
                 and private.phone_key(phone) = private.phone_key(typed_phone) and status <> 'cancelado' and not deleted)
    or private.too_many_tries(
         business.user_id, concat_ws(' ', 'class', p_group, p_date),
         private.most_together(private.class_places(chosen), private.class_spots(chosen, p_date) = 1)) then
    return private.refusal('muitas reservas');
  end if;

  insert into public.class_bookings (
    user_id, id, token, group_id, date, name, phone, status, created_at, updated_at
  ) values (
    business.user_id, gen_random_uuid(), place, p_group, p_date,
    typed_name, typed_phone, case when private.class_spots(chosen, p_date) > 0 then 'confirmado' else 'espera' end,
    -- Not the time of the request: it may have waited for the one before it, which comes first.
    private.milliseconds(clock_timestamp()), private.milliseconds(clock_timestamp())
  ) returning token into place;
  return jsonb_build_object('token', place);
end $$;

grant execute on function public.request_booking, public.join_queue, public.book_class to anon, authenticated;
