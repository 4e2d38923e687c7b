-- What the booking page calls; lib/publico/answers.ts has the form of the answers. Strangers run this: whatever they
-- send is checked here, and an answer says no more of a client than the page shows. Phone keys, discounts and deposits
-- follow the same rules in the app, and both sides are held to the same cases.

-- What a client typed, without the blanks around it and no longer than its field; null when nothing is left. Texts of
-- megabytes would keep the patterns below busy for seconds.
create function private.typed(written text, most integer) returns text language sql immutable set search_path = '' as $$
  select nullif(left(trim(written), most), '')
$$;

-- Two numbers with the same key belong to the same person, however they are written. Empty: not comparable.
create function private.phone_key(written text) returns text language sql immutable set search_path = '' as $$
  select case when length(number) >= 10 then right(number, 11) else '' end
    from (select regexp_replace(written, '\D', '', 'g')) a (digits),
         -- Written with "+" or 00 a number is complete; else it may begin with 55, or with the 0 of a call to another
         -- city and the code of a phone company.
         lateral (select case
           when written !~ '^(\s*\+|\D*00)' then regexp_replace(digits, '^(55|0\d\d|0)(?=\d{10,11}$)', '')
           when digits ~ '^(00)?55' then regexp_replace(digits, '^(00)?55', '')
         end) b (national),
         -- Mobiles saved before they got their ninth digit.
         lateral (select regexp_replace(national, '^(\d\d)(?=[6-9]\d{7}$)', '\19')) c (current),
         lateral (select case when current ~ '^[1-9]{2}9?\d{8}$' then current else digits end) d (number)
$$;
-- Whoever writes a client keeps the index.
grant execute on function private.phone_key to authenticated;
create index on public.clients (user_id, private.phone_key(phone));

-- What can be booked. Examples say by their id what they are.
create function private.services_of(owner uuid) returns table (id text, name text, price numeric, minutes integer)
language sql stable set search_path = '' as $$
  select id, name, coalesce(price, 0), coalesce(nullif(duration_min, 0), 60)
    from public.services
   where user_id = owner and not deleted and not starts_with(id, 'demo-')
   order by position
$$;

-- Who can be booked beside the owner.
create function private.team_of(owner uuid) returns table (id text, name text)
language sql stable set search_path = '' as $$
  select id, name
    from public.team_members
   where user_id = owner and active and online and not deleted and not starts_with(id, 'demo-')
   order by name
$$;

create function private.has_member(owner uuid, member text) returns boolean
language sql stable set search_path = '' as $$
  select member is null or member = 'owner' or exists (select from private.team_of(owner) where id = member)
$$;

-- The client whom the professional has under a phone number.
create function private.client_of(owner uuid, written text) returns setof public.clients
language sql stable set search_path = '' as $$
  select *
    from public.clients
   where user_id = owner and private.phone_key(phone) = private.phone_key(written) and not deleted and not sample
   order by created_at
   limit 1
$$;

-- A percentage of an amount, rounded to cents.
create function private.percent_of(amount numeric, percent numeric) returns numeric
language sql immutable set search_path = '' as $$
  select round(amount * percent / 100, 2)
$$;

-- 0 for what is no number.
create function private.number(value jsonb) returns numeric language sql immutable set search_path = '' as $$
  select case jsonb_typeof(value) when 'number' then value::numeric else 0 end
$$;

-- What a "percent" or a "value" takes off a price: at most all of it.
create function private.discount(kind text, amount numeric, price numeric) returns numeric
language sql immutable set search_path = '' as $$
  select greatest(0, least(price,
    case kind when 'percent' then private.percent_of(price, amount) else round(amount, 2) end))
$$;

create function private.coupon_code(written text) returns text language sql immutable set search_path = '' as $$
  select left(regexp_replace(upper(left(written, 100)), '[^A-Z0-9]', '', 'g'), 20)
$$;

-- Those that are still valid, on their last day too.
create function private.valid_coupons(coupons jsonb, today date) returns table (code text, kind text, amount numeric)
language sql immutable set search_path = '' as $$
  select private.coupon_code(coupon ->> 'code'), coupon ->> 'kind', private.number(coupon -> 'amount')
    from jsonb_path_query(coupons, '$[*]') coupon
   where coalesce(nullif(coupon ->> 'until', ''), '9999') >= today::text
$$;

-- Null when there is no such coupon.
create function private.coupon_discount(coupons jsonb, typed text, price numeric, today date) returns numeric
language sql immutable set search_path = '' as $$
  select private.discount(kind, amount, price)
    from private.valid_coupons(coupons, today)
   where code = private.coupon_code(typed) and code <> ''
   limit 1
$$;

create function private.deposit_for(kind text, value numeric, price numeric) returns numeric
language sql immutable set search_path = '' as $$
  select case
    when value > 0 and price > 0 and kind = 'fixed' then round(least(value, price), 2)
    when value > 0 and price > 0 and kind = 'percent' then private.percent_of(price, least(value, 100))
    else 0
  end
$$;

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

-- Without a place to pay to, no deposit is asked.
create function private.deposit_rule(business public.profiles) returns jsonb
language sql immutable set search_path = '' as $$
  select jsonb_build_object('type', business.deposit_type, 'value', business.deposit_value)
   where business.deposit_type <> 'none' and business.deposit_value > 0 and private.pix(business) is not null
$$;

create index on public.appointments (user_id) where rating is not null;

create function private.agenda(business public.profiles) returns jsonb language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    'photo', business.photo,
    'today', today,
    'days_ahead', business.days_ahead,
    'open_days', (select coalesce(jsonb_agg(weekday), '[]') from generate_series(0, 6) weekday
                   where exists (select from private.periods(business, weekday) where opens < closes)),
    'blocked', (select coalesce(jsonb_agg(jsonb_build_object('start', first, 'end', last) order by first), '[]')
                  from private.days_off(business) where last >= today::text),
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

create function public.get_public_agenda(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.agenda(b) from private.business(p_slug) b where b.booking_enabled
$$;

create function public.get_public_slots(p_slug text, p_service text, p_date date, p_member text default null)
returns text[]
language sql stable security definer set search_path = '' as $$
  select coalesce(array_agg(private.hhmm(start) order by start), '{}')
    from private.business(p_slug) b,
         private.services_of(b.user_id) service,
         private.shown_times(b, p_date, service.minutes, p_member) start
   where b.booking_enabled and service.id = p_service and private.has_member(b.user_id, p_member)
$$;

create function public.check_coupon(p_slug text, p_service text, p_code text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select coalesce(
    (select jsonb_build_object('ok', true, 'discount', discount, 'price', price - discount)
       from private.business(p_slug) b,
            private.local_time(b.timezone) clock,
            private.services_of(b.user_id) service,
            private.coupon_discount(b.coupons, p_code, service.price, clock::date) discount
      where b.booking_enabled and service.id = p_service and discount is not null),
    '{"ok": false}')
$$;

-- Ends the call with words that the page knows; unknown counts as no.
create function private.require(holds boolean, refusal text) returns void
language plpgsql set search_path = '' as $$
begin
  if holds is not true then raise exception '%', refusal; end if;
end $$;

-- In the last hour 5 requests from one phone, or 60 to one business.
create function private.too_many_requests(owner uuid, written text) returns boolean
language sql stable set search_path = '' as $$
  select count(*) >= 60 or count(*) filter (where private.phone_key(phone) = private.phone_key(written)) >= 5
    from public.appointments a
    left join public.clients c on c.user_id = a.user_id and c.id = a.client_id
   where a.user_id = owner and a.source = 'online'
     and a.created_at > private.milliseconds(now() - interval '1 hour')
     -- The index knows this one, which is never earlier.
     and a.synced_at > private.milliseconds(now() - interval '1 hour')
$$;

create index on public.appointments (user_id, client_id);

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

create function public.request_booking(
  p_slug text, p_service text, p_date date, p_time text, p_name text, p_phone text, p_note text default null,
  p_coupon text default null, p_member text default null, p_accept boolean default false, p_ref text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  typed_name text := private.typed(p_name, 80);
  typed_phone text := private.typed(p_phone, 30);
  member text := nullif(p_member, 'owner');
  business public.profiles;
  offer record;
  client public.clients;
  visit public.appointments;
  discount numeric;
  deposit numeric;
  confirmed boolean;
begin
  select * into business from private.business(p_slug) where booking_enabled;
  select * into offer from private.services_of(business.user_id) where id = p_service;
  perform private.require(found, 'agenda indisponível');
  perform private.require(length(typed_name) >= 2, 'falta o nome');
  perform private.require(private.phone_key(typed_phone) <> '', 'telefone inválido');
  perform private.require(private.policy(business) is null or p_accept, 'política não aceita');
  perform private.require(private.has_member(business.user_id, p_member), 'profissional indisponível');

  -- One request at a time for each business: this one sees what the one before it has taken.
  perform pg_advisory_xact_lock(hashtextextended(business.user_id::text, 0));
  select * into client from private.client_of(business.user_id, typed_phone);

  -- The answer to this very request may have got lost on its way.
  select * into visit from public.appointments
   where user_id = business.user_id and client_id = client.id and booked_as = typed_name and date = p_date
     and time = p_time and service = offer.name and member_id is not distinct from member
     and status <> 'Cancelado' and not deleted and created_at > private.milliseconds(now() - interval '15 minutes');
  if found then return private.booking_result(visit); end if;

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
    updated_at
  ) values (
    business.user_id, gen_random_uuid(), client.id, typed_name, p_date, p_time, offer.minutes, offer.name, member,
    offer.price - discount, discount, private.coupon_code(p_coupon),
    nullif(deposit, 0), case when deposit > 0 then 'pendente' end,
    case when confirmed then 'Confirmado' else 'Agendado' end, not confirmed, confirmed, 'online',
    private.typed(p_note, 300), case when p_accept then now() end, private.milliseconds()
  ) returning * into visit;
  return private.booking_result(visit);
end $$;

grant execute on function
  public.get_public_agenda, public.get_public_slots, public.check_coupon, public.request_booking
to anon, authenticated;
