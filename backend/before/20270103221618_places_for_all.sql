-- What one phone number, and one internet address, may take of a business: enough for a family, and never all of it.
-- Numbers are quickly invented, addresses are not.

-- How many places of one class, or times of one day, an address may take within an hour; `last` says that none is left
-- after this one.
create function private.most_together(places bigint, last boolean) returns integer
language sql immutable set search_path = '' as $$
  select case when last then greatest(1, least(6, places - 1)) else 6 end::integer
$$;

-- The queue: one place for each number.
create or replace function public.join_queue(p_slug text, p_name text, p_phone text, p_service text default null) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  typed_name text := private.typed(p_name, 80);
  typed_phone text := private.typed(p_phone, 30);
  business public.profiles;
  offer public.services;
  here public.walkins;
  place text;
begin
  select * into business from private.business(p_slug) where queue_enabled;
  perform private.require(found, 'fila indisponível');
  perform private.require(length(typed_name) >= 2, 'falta o nome');
  perform private.require(private.phone_key(typed_phone) <> '', 'telefone inválido');
  -- Returned, not raised: whoever tries names beside somebody's number is counted with every try.
  if private.too_many_tries(business.user_id, 'queue') then return private.refusal('muitas entradas'); end if;

  -- One at a time for each business, as with bookings.
  perform pg_advisory_xact_lock(hashtextextended(business.user_id::text, 0));

  -- Nobody stands in the queue twice. The answer to this very request may have got lost on its way; but a number alone,
  -- which many know, opens nobody's place.
  select w.* into here
    from private.queue(business.user_id) q
    join public.walkins w on w.user_id = business.user_id and w.id = q.id
   where private.phone_key(w.phone) = private.phone_key(typed_phone)
   order by w.joined_at limit 1;
  if found then
    if here.token <> '' and private.folded(here.name) = private.folded(typed_name) then return to_jsonb(here.token); end if;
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
    business.user_id, gen_random_uuid(), encode(extensions.gen_random_bytes(16), 'hex'), typed_name, typed_phone,
    offer.name, offer.duration_min, 'link', private.milliseconds(), private.milliseconds()
  ) returning token into place;
  return to_jsonb(place);
end $$;

-- Classes. The places that members have are not open to anybody.
create function private.class_places(class public.class_groups) returns bigint
language sql immutable set search_path = '' as $$
  select class.capacity - (select count(*) from jsonb_path_query(class.members, '$[*]'))
$$;

create or replace function public.book_class(
  p_slug text, p_group text, p_date date, p_name text, p_phone text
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

  -- One at a time for each business: this one sees the places that are left.
  perform pg_advisory_xact_lock(hashtextextended(business.user_id::text, 0));
  select (class).* into chosen from private.open_classes(business) where (class).id = p_group and day = p_date;
  perform private.require(found, 'aula indisponível');

  -- Nobody has two places, and the answer to this very request may have got lost on its way.
  select token into place from public.class_bookings
   where user_id = business.user_id and group_id = p_group and date = p_date and lower(name) = lower(typed_name)
     and private.phone_key(phone) = private.phone_key(typed_phone) and status <> 'cancelado' and not deleted
   order by created_at limit 1;
  if found then return jsonb_build_object('token', place); end if;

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
    business.user_id, gen_random_uuid(), encode(extensions.gen_random_bytes(16), 'hex'), p_group, p_date,
    typed_name, typed_phone, case when private.class_spots(chosen, p_date) > 0 then 'confirmado' else 'espera' end,
    -- Not the time of the request: it may have waited for the one before it, which comes first.
    private.milliseconds(clock_timestamp()), private.milliseconds(clock_timestamp())
  ) returning token into place;
  return jsonb_build_object('token', place);
end $$;

-- Visits. In the last hour 5 requests from one phone, and 10 that are still to come.
create or replace function private.too_many_requests(owner uuid, written text) returns boolean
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

create or replace function public.request_booking(
  p_slug text, p_service text, p_date date, p_time text, p_name text, p_phone text, p_note text default null,
  p_coupon text default null, p_member text default null, p_accept boolean default false, p_ref text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  business public.profiles;
  answer jsonb;
  is_full boolean;
begin
  select * into business from private.business(p_slug);
  if private.too_many_tries(business.user_id, 'booking', 30) then return private.refusal('muitos pedidos'); end if;
  begin
    answer := private.take_booking(
      p_slug, p_service, p_date, p_time, p_name, p_phone, p_note, p_coupon, p_member, p_accept, p_ref);
    is_full := not exists (
      select from private.services_of(business.user_id) service,
                  private.bookable_times(business, p_date, service.minutes, p_member)
       where service.id = p_service);
    perform private.require(
      not private.too_many_tries(
        business.user_id, concat_ws(' ', 'day', p_date),
        private.most_together(
          (select count(*) from public.appointments
            where user_id = business.user_id and date = p_date and status <> 'Cancelado' and not deleted and not sample),
          is_full)),
      'muitos pedidos');
    return answer;
  exception when raise_exception then
    return private.refusal(sqlerrm);
  end;
end $$;
