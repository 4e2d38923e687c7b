-- A client with two visits at the same time says once that they have come.
create or replace function public.checkin(p_slug text, p_phone text) returns jsonb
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
