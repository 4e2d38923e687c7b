-- What the booking page calls; lib/publico/answers.ts has the form of the answers. Strangers run this: whatever they
-- send is checked here, and an answer says no more of a client than the page shows. Phone keys, discounts and deposits
-- follow the same rules in the app, and both sides are held to the same cases.

-- Where clients pay to; null until all of it is known.
create function private.pix(business public.profiles) returns jsonb language sql immutable set search_path = '' as $$
  select jsonb_build_object('key', business.pix_key, 'name', business.pix_name, 'city', business.pix_city)
   where business.pix_key <> '' and business.pix_name <> '' and business.pix_city <> ''
$$;

-- What a client accepts by booking; null when the business asks for nothing.
create function private.policy(business public.profiles) returns jsonb
language sql immutable set search_path = '' as $$
  select jsonb_build_object(
           'text', nullif(business.cancel_policy, ''), 'cancel_hours', business.cancel_hours,
           'fee_type', business.noshow_fee_type, 'fee_value', business.noshow_fee_value)
   where business.cancel_policy <> '' or business.noshow_fee_type <> 'none'
$$;

create function private.deposit_for(kind text, value numeric, price numeric) returns numeric
language sql immutable set search_path = '' as $$
  select case
    when value > 0 and price > 0 and kind = 'fixed' then round(least(value, price), 2)
    when value > 0 and price > 0 and kind = 'percent' then private.percent_of(price, least(value, 100))
    else 0
  end
$$;

-- Without a place to pay to, no deposit is asked.
create function private.deposit_rule(business public.profiles) returns jsonb
language sql immutable set search_path = '' as $$
  select jsonb_build_object('type', business.deposit_type, 'value', business.deposit_value)
   where business.deposit_type <> 'none' and business.deposit_value > 0 and private.pix(business) is not null
$$;

-- The days off from a day on.
create function private.blocked(business public.profiles, today date) returns jsonb
language sql immutable set search_path = '' as $$
  select coalesce(jsonb_agg(jsonb_build_object('start', first, 'end', last) order by first), '[]')
    from private.days_off(business) where last >= today::text
$$;

create function private.agenda(business public.profiles) returns jsonb language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    'photo', business.photo,
    'today', today,
    'days_ahead', business.days_ahead,
    'open_days', (select coalesce(jsonb_agg(weekday), '[]') from generate_series(0, 6) weekday
                   where exists (select from private.periods(business, weekday) where opens < closes)),
    'blocked', private.blocked(business, today),
    'services', (select coalesce(jsonb_agg(jsonb_build_object(
                          'id', id, 'name', name, 'price', price, 'duration', minutes)), '[]')
                   from private.services_of(business.user_id)),
    'members', (select coalesce(jsonb_agg(jsonb_build_object('id', id, 'name', name)), '[]')
                  from private.team_of(business.user_id)),
    'rating', (select jsonb_build_object('avg', round(avg(rating), 1), 'count', count(*))
                 from public.appointments
                where user_id = business.user_id and rating is not null and not deleted and not sample
               having count(*) > 0),
    'has_coupons', exists (select from private.valid_coupons(business.coupons, today)),
    'policy', private.policy(business),
    'deposit', private.deposit_rule(business),
    'auto_confirm', business.booking_auto_confirm)
  from (select private.local_time(business.timezone)::date) clock (today)
$$;

-- What the business tells of itself on its page. A device may have sent anything as its `vitrine`: what has another
-- form is left out.
create function private.storefront(business public.profiles) returns jsonb
language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'city', coalesce(business.city, ''),
    'bio', coalesce(business.bio, ''),
    'address', coalesce(business.address, ''),
    'instagram', coalesce(substring(business.instagram from '^@?([A-Za-z0-9._]{1,30})$'), ''),
    'hours', private.working_hours(business),
    'whatsapp', case when business.vitrine -> 'whatsapp' = 'true' then nullif(business.contact_phone, '') end,
    'highlights', jsonb_path_query_array(business.vitrine, '$.highlights[*] ? (@.type() == "string")'),
    'packages', jsonb_path_query_array(business.vitrine,
                  '$.packages[*] ? (@.name.type() == "string" && @.sessions > 0 && @.price >= 0)'),
    'nps', (select jsonb_build_object(
                     'score', round(100.0 * (count(*) filter (where nps >= 9) - count(*) filter (where nps <= 6)) / count(*)),
                     'count', count(*))
              from public.appointments
             where business.vitrine -> 'show_nps' = 'true' and user_id = business.user_id
               and rating is not null and nps between 0 and 10 and rated_at > now() - interval '1 year'
               and not deleted and not sample
            having count(*) >= 5),
    'reviews', (select coalesce(jsonb_agg(jsonb_build_object(
                         'stars', rating, 'comment', rating_comment, 'month', to_char(date, 'YYYY-MM'))
                         order by rated_at desc nulls last), '[]')
                  from (select * from public.appointments
                         where user_id = business.user_id and rating >= 4 and rating_public and not rating_hidden
                           and trim(rating_comment) <> '' and not deleted and not sample
                         order by rated_at desc nulls last limit 12) latest))
$$;

-- Whom a friend has sent is told what that takes off the price of a first visit.
create function private.referral_discount(business public.profiles) returns jsonb
language sql immutable set search_path = '' as $$
  select jsonb_build_object('kind', business.referral ->> 'friend_kind', 'amount', business.referral -> 'friend_amount')
   where business.referral -> 'enabled' = 'true' and private.number(business.referral -> 'friend_amount') > 0
$$;

create function public.get_public_agenda(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.agenda(b) || private.storefront(b)
         || jsonb_build_object(
              'photo', private.picture_address(b.booking_slug, b.photo),
              'referral', private.referral_discount(b))
    from private.business(p_slug) b where b.booking_enabled
$$;
grant execute on function public.get_public_agenda to anon, authenticated;

create function public.get_public_slots(p_slug text, p_service text, p_date date, p_member text default null)
returns text[]
language sql stable security definer set search_path = '' as $$
  select coalesce(array_agg(private.hhmm(start) order by start), '{}')
    from private.business(p_slug) b,
         private.services_of(b.user_id) service,
         private.shown_times(b, p_date, service.minutes, p_member) start
   where b.booking_enabled and service.id = p_service and private.has_member(b.user_id, p_member)
$$;
grant execute on function public.get_public_slots to anon, authenticated;

-- The app gives some codes to one client: for a birthday, or for a friend who has come. Online each of them counts once.
-- "VOLTA10" and "NIVER2027" are the business's own. Where a package or the club pays, a code has saved its client nothing.
create function private.is_used_up(owner uuid, code text) returns boolean
language sql stable set search_path = '' as $$
  select code ~ '^(INDICA|NIVER)[A-Z0-9]{4}$' and code !~ '[0-9]{4}$'
     and exists (select from public.appointments visit
                  where user_id = owner and coupon = code and status <> 'Cancelado' and not deleted
                    and private.payer_of(visit) is null)
$$;

-- A right code brings its discount: whoever guesses is counted with every try.
create function public.check_coupon(p_slug text, p_service text, p_code text) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  if private.too_many_tries((select user_id from private.business(p_slug)), 'coupon', 30) then
    return '{"ok": false}';
  end if;
  return coalesce(
    (select jsonb_build_object('ok', true, 'discount', discount, 'price', price - discount)
       from private.business(p_slug) b,
            private.local_time(b.timezone) clock,
            private.services_of(b.user_id) service,
            private.coupon_discount(b.coupons, p_code, service.price, clock::date) discount
      where b.booking_enabled and service.id = p_service and discount is not null
        and not private.is_used_up(b.user_id, private.coupon_code(p_code))),
    '{"ok": false}');
end $$;
grant execute on function public.check_coupon to anon, authenticated;

-- In the last hour 5 requests from one phone, and 10 that are still to come. No stranger alone comes near the limit for
-- the whole business, which would close its agenda to everybody else.
create function private.too_many_requests(owner uuid, written text) returns boolean
language sql stable set search_path = '' as $$
  select (
    select count(*) >= 200 or count(*) filter (where private.phone_key(phone) = private.phone_key(written)) >= 5
      from public.appointments a
      left join public.clients c on c.user_id = a.user_id and c.id = a.client_id
     where a.user_id = owner and a.source = 'online'
       and a.created_at > private.milliseconds(now() - interval '1 hour')
       -- The index knows this one, which is never earlier.
       and a.synced_at > private.milliseconds(now() - interval '1 hour')
  ) or 10 <= (
    select count(*)
      from public.clients c
      join public.appointments a on a.user_id = c.user_id and a.client_id = c.id
     where c.user_id = owner and private.phone_key(c.phone) = private.phone_key(written)
       and a.source = 'online' and a.date >= current_date and a.status in ('Agendado', 'Confirmado') and not a.deleted)
$$;

-- Reliable clients pay none: those whom the professional trusts, and those who have come often.
create function private.deposit_due(business public.profiles, client public.clients, price numeric) returns numeric
language sql stable set search_path = '' as $$
  select case
    when private.deposit_rule(business) is null or client.deposit_waived then 0
    when business.deposit_waive_visits > 0 and business.deposit_waive_visits <= (
      select count(*) from public.appointments
       where user_id = client.user_id and client_id = client.id and status = 'Realizado' and not deleted and not sample
    ) then 0
    else private.deposit_for(business.deposit_type, business.deposit_value, price)
  end
$$;

-- Notes who sent a new client, and gives what that takes off the price. Only a first booking counts, and one that was
-- cancelled is none.
create function private.accept_referral(business public.profiles, client public.clients, code text, price numeric)
returns numeric
language plpgsql set search_path = '' as $$
declare
  friend text := (select id from public.clients
                   where user_id = client.user_id and referral_code = upper(code) and id <> client.id and not deleted
                   limit 1);
begin
  if friend is null or business.referral -> 'enabled' is distinct from 'true'
    or exists (select from public.appointments
                where user_id = client.user_id and client_id = client.id and status <> 'Cancelado') then
    return 0;
  end if;
  update public.clients set referred_by = coalesce(referred_by, friend)
   where user_id = client.user_id and id = client.id;
  return private.discount(
    business.referral ->> 'friend_kind', private.number(business.referral -> 'friend_amount'), price);
end $$;

create function private.booking_result(visit public.appointments) returns jsonb
language sql immutable set search_path = '' as $$
  select jsonb_build_object(
    'token', visit.confirm_token,
    'status', case visit.status when 'Confirmado' then 'confirmado' else 'pendente' end,
    'deposit', case visit.deposit_status when 'pendente' then visit.deposit else 0 end)
$$;

-- Whoever calls this has locked the business. Who has bought sessions ahead, or is in the club, leaves no deposit for a
-- visit that these pay.
create function private.take_booking(
  business public.profiles, place text, p_service text, p_date date, p_time text, p_name text, p_phone text,
  p_note text, p_coupon text, p_member text, p_accept boolean, p_ref text, p_price numeric
) returns jsonb
language plpgsql set search_path = '' as $$
declare
  typed_name text := private.typed(p_name, 80);
  typed_phone text := private.typed(p_phone, 30);
  member text := nullif(p_member, 'owner');
  offer record;
  client public.clients;
  new_id text;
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
  -- The list price that the page has shown. Nobody minds to pay less.
  perform private.require(p_price is null or offer.price <= p_price, 'o preço subiu');
  select * into client from private.client_of(business.user_id, typed_phone, typed_name);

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
  perform private.require(
    p_coupon is null
      or (discount is not null and not private.is_used_up(business.user_id, private.coupon_code(p_coupon))),
    'cupom inválido');

  -- A phone without a network may have the same person typed by hand. It gives her the first of these ids, unless somebody
  -- had it before: see `clientIds` in the app.
  foreach new_id in array array[
    private.stable_uuid(concat_ws('|', 'cliente', private.folded(typed_name), private.phone_key(typed_phone))),
    gen_random_uuid()::text
  ] loop
    exit when client.id is not null;
    insert into public.clients (user_id, id, name, phone, service, avg_value, source, updated_at)
    -- Whatever the professional has typed there is later than 1, and stays.
    values (business.user_id, new_id, typed_name, typed_phone, offer.name, offer.price, 'booking', 1)
    on conflict do nothing
    returning * into client;
  end loop;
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
  if deposit > 0 and private.payer_of(visit) is not null then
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

create function public.request_booking(
  p_slug text, p_service text, p_date date, p_time text, p_name text, p_phone text, p_note text default null,
  p_coupon text default null, p_member text default null, p_accept boolean default false, p_ref text default null,
  p_key text default null, p_price numeric default null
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
      business, place, p_service, p_date, p_time, p_name, p_phone, p_note, p_coupon, p_member, p_accept, p_ref,
      p_price);
  exception when raise_exception then
    return private.refusal(sqlerrm);
  end;
end $$;
grant execute on function public.request_booking to anon, authenticated;
