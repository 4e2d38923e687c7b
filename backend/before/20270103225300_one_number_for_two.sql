-- A family may share one phone number: who comes after somebody with the same one is another person, if one is expected.
create or replace function public.checkin(p_slug text, p_phone text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  number text := private.phone_key(private.typed(p_phone, 30));
  business public.profiles;
  clock timestamp;
  visit public.appointments;
  client_name text;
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

  update public.appointments set checked_in_at = now()
   where user_id = visit.user_id and id = visit.id and checked_in_at is null;
  select name into client_name from public.clients where user_id = visit.user_id and id = visit.client_id;
  return jsonb_build_object(
    'found', true,
    'again', visit.checked_in_at is not null,
    'first_name', private.first_name(coalesce(visit.booked_as, client_name)),
    'time', visit.time,
    'service', coalesce(visit.service, ''));
end $$;

-- A request that the professional has not answered is said to be one, and is no part of what has been.
create or replace function public.get_client_portal(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  with owner as (select client from private.portal_client(p_token) client),
       visits as (
         select visit.*, private.is_over(visit, clock) as over, private.is_request(visit) as pending
           from owner
           join public.profiles business on business.user_id = (client).user_id
          cross join private.local_time(business.timezone) clock
           join public.appointments visit on visit.user_id = (client).user_id and visit.client_id = (client).id
          -- A visit that was called off is no part of what the two had with each other.
          where not visit.deleted and visit.status <> 'Cancelado'
       )
  select jsonb_build_object(
    'photo', business.photo,
    'client', private.first_name((client).name),
    'professional', private.name_of(business),
    'profession', business.profession,
    'slug', case when business.booking_enabled then business.booking_slug end,
    'visits', (select count(*) from visits where status = 'Realizado'),
    'since', (select min(date) from visits where status = 'Realizado'),
    'next', (select coalesce(jsonb_agg(jsonb_build_object(
                      'date', date, 'time', time, 'service', coalesce(service, ''), 'pending', pending)
                      order by date, time), '[]') from visits where not over),
    'packages', private.packages_of(client),
    'history', (select coalesce(jsonb_agg(jsonb_build_object(
                         'service', coalesce(service, ''), 'date', date, 'status', status, 'value', coalesce(value, 0))
                         order by date desc, time desc), '[]')
                  from (select * from visits where over and not pending order by date desc, time desc limit 100) latest))
  from owner
  join public.profiles business on business.user_id = (client).user_id
$$;
