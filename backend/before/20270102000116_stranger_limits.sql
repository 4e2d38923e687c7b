-- What strangers may reach on the pages that were there before their limits.

-- A name, a phone number and a time that are all right bring back the link of a booking just made, and a right coupon
-- brings its discount: whoever guesses is counted with every try, also with those that are refused.
alter function public.request_booking set schema private;
alter function private.request_booking rename to take_booking;
alter function public.check_coupon set schema private;
revoke execute on function private.take_booking, private.check_coupon from anon, authenticated;

create function public.request_booking(
  p_slug text, p_service text, p_date date, p_time text, p_name text, p_phone text, p_note text default null,
  p_coupon text default null, p_member text default null, p_accept boolean default false, p_ref text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  if private.too_many_tries((select user_id from private.business(p_slug)), 'booking', 30) then
    return private.refusal('muitos pedidos');
  end if;
  begin
    return private.take_booking(
      p_slug, p_service, p_date, p_time, p_name, p_phone, p_note, p_coupon, p_member, p_accept, p_ref);
  exception when raise_exception then
    return private.refusal(sqlerrm);
  end;
end $$;

create function public.check_coupon(p_slug text, p_service text, p_code text) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  if private.too_many_tries((select user_id from private.business(p_slug)), 'coupon', 30) then
    return '{"ok": false}';
  end if;
  return private.check_coupon(p_slug, p_service, p_code);
end $$;

grant execute on function public.request_booking, public.check_coupon to anon, authenticated;

-- In the last hour 5 requests from one phone. No stranger alone comes near the limit for the whole business, which
-- would close its agenda to everybody else.
create or replace function private.too_many_requests(owner uuid, written text) returns boolean
language sql stable set search_path = '' as $$
  select count(*) >= 200 or count(*) filter (where private.phone_key(phone) = private.phone_key(written)) >= 5
    from public.appointments a
    left join public.clients c on c.user_id = a.user_id and c.id = a.client_id
   where a.user_id = owner and a.source = 'online'
     and a.created_at > private.milliseconds(now() - interval '1 hour')
     -- The index knows this one, which is never earlier.
     and a.synced_at > private.milliseconds(now() - interval '1 hour')
$$;

-- Devices send any number as a duration: with a negative one, a day would have room for millions of visits.
create or replace function private.services_of(owner uuid)
returns table (id text, name text, price numeric, minutes integer)
language sql stable set search_path = '' as $$
  select id, name, coalesce(price, 0), case when duration_min > 0 then duration_min else 60 end
    from public.services
   where user_id = owner and not deleted and not starts_with(id, 'demo-')
   order by position
$$;

-- Anyone can book with the phone number of somebody else, and the professional who accepts that sees a familiar name.
-- So a visit booked online belongs to its client only once they were there.
create or replace function private.is_proven(visit public.appointments) returns boolean
language sql immutable set search_path = '' as $$
  select visit.status = 'Realizado' or visit.source <> 'online'
$$;

-- Usage events are kept for 13 months, as the terms promise.
create index on public.app_events (at);
create function private.drop_old_events() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  delete from public.app_events where at < now() - interval '13 months';
  return null;
end $$;
create trigger drop_old_events after insert on public.app_events
  for each statement execute function private.drop_old_events();
