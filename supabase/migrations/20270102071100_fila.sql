-- The front desk: who waits for a time that is full, who has come without one, and who is here for theirs.

create table public.waitlist (
  client_id text not null default '',
  service text,
  date_from date,
  date_to date,
  period text not null default 'qualquer',
  note text,
  offered_at bigint,
  done boolean not null default false
);
select private.synced_table('waitlist');

create table public.walkins (
  -- Whoever has it follows this place in the queue, and may leave it.
  token text not null default '' constraint longest_token check (length(token) <= 200),
  name text not null default '' constraint longest_name check (length(name) <= 200),
  phone text constraint longest_phone check (length(phone) <= 200),
  service text constraint longest_service check (length(service) <= 200),
  duration_min integer,
  status text not null default 'fila',
  source text not null default 'app',
  joined_at bigint not null default 0,
  called_at bigint,
  done_at bigint,
  appointment_id text
);
select private.synced_table('walkins');
-- Not unique: a deletion that arrives before its record has none.
create index on public.walkins (token);
-- Those who are still here; years of others lie beside them.
create index on public.walkins (user_id) where status in ('fila', 'chamado');
create trigger keep_first_token before insert or update of token on public.walkins
  for each row execute function private.keep_first_token();

-- Who is in the queue now. `activeQueue` and `waits` in the app have the same rules.
create function private.queue(owner uuid)
returns table (id text, token text, phone text, status text, joined_at bigint, minutes integer)
language sql stable rows 10 set search_path = '' as $$
  select id, token, phone, status, joined_at, case when duration_min > 0 then duration_min else 30 end
    from public.walkins
   where user_id = owner and status in ('fila', 'chamado') and not deleted
     and joined_at > private.milliseconds(now() - interval '16 hours')
$$;

create function public.get_queue(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'waiting', (select count(*) from private.queue(business.user_id)),
    'wait_min', (select coalesce(sum(minutes), 0) from private.queue(business.user_id)),
    'services', (select coalesce(jsonb_agg(jsonb_build_object('name', name)), '[]')
                   from private.services_of(business.user_id)),
    'hours', private.working_hours(business),
    'blocked', private.blocked(business, private.local_time(business.timezone)::date))
  from private.business(p_slug) business
  where business.queue_enabled
$$;
grant execute on function public.get_queue to anon, authenticated;

-- A place in the queue by its token. It is forgotten 2 hours after its end: who comes again tomorrow finds the form.
create function private.walkin(written text) returns setof public.walkins
language sql stable set search_path = '' as $$
  select w.* from public.walkins w
   where w.token = written and written <> '' and not w.deleted
     and case when w.status in ('fila', 'chamado')
           then w.joined_at > private.milliseconds(now() - interval '16 hours')
           else coalesce(w.done_at, w.updated_at) > private.milliseconds(now() - interval '2 hours') end
     and not exists (select from private.blocked_users b where b.user_id = w.user_id)
   order by w.synced_at desc
   limit 1
$$;

-- Whoever was called is on the way in: the first who still waits is the next.
create function public.get_queue_ticket(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'first_name', private.first_name(walkin.name),
    'status', walkin.status,
    'position', ahead.waiting + 1,
    'wait_min', ahead.minutes,
    'service', walkin.service)
  from private.walkin(p_token) walkin
  join public.profiles business using (user_id)
  cross join lateral (
    select count(*) filter (where status = 'fila') as waiting, coalesce(sum(minutes), 0) as minutes
      from private.queue(walkin.user_id) other
     where (other.joined_at, other.id) < (walkin.joined_at, walkin.id)
  ) ahead
$$;
grant execute on function public.get_queue_ticket to anon, authenticated;

-- Gives the token of the place: one for each phone number.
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
grant execute on function public.join_queue to anon, authenticated;

create function public.leave_queue(p_token text) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  update public.walkins w set status = 'saiu', done_at = private.milliseconds()
    from private.walkin(p_token) here
   where w.user_id = here.user_id and w.id = here.id and w.status in ('fila', 'chamado');
  return public.get_queue_ticket(p_token);
end $$;
grant execute on function public.leave_queue to anon, authenticated;

create function public.get_checkin(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object('professional', private.name_of(business))
    from private.business(p_slug) business
   where business.checkin_enabled
$$;
grant execute on function public.get_checkin to anon, authenticated;

-- Notes that the client with this number is here for a visit of today: the next one, or the last whose time is over. A
-- family may share one number: who comes after somebody with the same one is another person, if one is expected.
create function public.checkin(p_slug text, p_phone text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  number text := private.phone_key(private.typed(p_phone, 30));
  business public.profiles;
  clock timestamp;
  visit public.appointments;
  client_name text;
  visits text[];
  services text;
begin
  select * into business from private.business(p_slug) where checkin_enabled;
  perform private.require(found, 'check-in indisponível');
  perform private.require(number <> '', 'telefone inválido');
  perform private.require(not private.too_many_tries(business.user_id, 'check-in'), 'muitas tentativas');

  clock := private.local_time(business.timezone);
  with expected as (
    select a.id, a.time, a.checked_in_at is not null as here, private.is_over(a, clock) as over,
           clock - private.starts_at(a) as ago, lower(private.first_name(coalesce(a.booked_as, c.name))) as person
      from public.appointments a
      join public.clients c on c.user_id = a.user_id and c.id = a.client_id
     where c.user_id = business.user_id and private.phone_key(c.phone) = number and not c.deleted and not c.sample
       and a.date = clock::date and a.status in ('Agendado', 'Confirmado') and not private.is_request(a)
       and not a.deleted and not a.sample
  )
  select a.* into visit
    from public.appointments a
   where a.user_id = business.user_id and a.id = (
     select id from expected
      order by over,
               here or person in (select person from expected where here and not over),
               case when over then ago end, time
      limit 1)
   for update;
  if not found then return jsonb_build_object('found', false, 'queue', business.queue_enabled); end if;

  select name into client_name from public.clients where user_id = visit.user_id and id = visit.client_id;
  -- Also what begins while this visit lasts, such as a manicure during the colour: they come once.
  select array_agg(id), string_agg(service, ' + ' order by time, id) into visits, services
    from public.appointments a
   where user_id = visit.user_id and client_id = visit.client_id and date = visit.date
     and status in ('Agendado', 'Confirmado') and not private.is_request(a) and not deleted and not sample
     and lower(private.first_name(coalesce(booked_as, client_name)))
           is not distinct from lower(private.first_name(coalesce(visit.booked_as, client_name)))
     and private.starts_at(a) >= private.starts_at(visit) and not private.is_over(visit, private.starts_at(a));
  update public.appointments set checked_in_at = now()
   where user_id = visit.user_id and id = any (visits) and checked_in_at is null;
  return jsonb_build_object(
    'found', true,
    'again', visit.checked_in_at is not null,
    'first_name', private.first_name(coalesce(visit.booked_as, client_name)),
    'time', visit.time,
    'service', coalesce(services, ''));
end $$;
grant execute on function public.checkin to anon, authenticated;
