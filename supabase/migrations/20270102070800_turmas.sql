-- Group classes: who comes every week, and who has booked a single class by the public link.

create table public.class_groups (
  name text not null default '' constraint longest_name check (length(name) <= 200),
  -- 0 for Sunday to 6 for Saturday.
  days jsonb not null default '[]' constraint longest_days check (length(days::text) <= 100000),
  time text not null default '' constraint longest_time check (length(time) <= 200),
  capacity integer not null default 1,
  -- Clients who come every week, and those who wait to.
  members jsonb not null default '[]' constraint longest_members check (length(members::text) <= 100000),
  wait jsonb not null default '[]',
  -- Who was there, by day.
  attendance jsonb not null default '{}',
  -- Takes bookings by the link.
  online boolean not null default false
);
select private.synced_table('class_groups');
create index on public.class_groups (user_id, created_at, id) where online and not deleted;

create table public.class_bookings (
  -- Whoever has it follows this booking, and may cancel it.
  token text not null default '',
  group_id text not null default '',
  date date,
  name text not null default '' constraint longest_name check (length(name) <= 200),
  phone text not null default '' constraint longest_phone check (length(phone) <= 200),
  status text not null default 'espera',
  promoted_at timestamptz,
  canceled_at timestamptz
);
select private.synced_table('class_bookings');
-- Not unique: a deletion that arrives before its record has none.
create index on public.class_bookings (token);
create index on public.class_bookings (user_id, group_id, date);
create trigger keep_first_token before insert or update of token on public.class_bookings
  for each row execute function private.keep_first_token();

create function private.class_start(class public.class_groups, day date) returns timestamp
language sql immutable set search_path = '' as $$
  select day + make_interval(mins => private.minute_of(class.time))
$$;

-- The places that members have are not open to anybody.
create function private.class_places(class public.class_groups) returns bigint
language sql immutable set search_path = '' as $$
  select class.capacity - case jsonb_typeof(class.members) when 'array' then jsonb_array_length(class.members) else 0 end
$$;

-- Places of one day that neither members nor bookings have taken. `onlineSpots` in the app has the same rule.
create function private.class_spots(class public.class_groups, day date) returns integer
language sql stable set search_path = '' as $$
  select greatest(0, private.class_places(class)
    - (select count(*) from public.class_bookings
        where user_id = class.user_id and group_id = class.id and date = day and status = 'confirmado' and not deleted)
  )::integer
$$;

-- The places that are free go to those who wait, in their order. Whoever calls this has locked the business.
create function private.fill_classes(owner uuid) returns void language sql set search_path = '' as $$
  update public.class_bookings booking set status = 'confirmado', promoted_at = now()
    from (
      select waiting.id, private.class_spots(class, waiting.date) as spots,
             row_number() over (
               partition by waiting.group_id, waiting.date order by waiting.created_at, waiting.id) as place
        from public.class_bookings waiting
        join public.class_groups class on class.user_id = waiting.user_id and class.id = waiting.group_id
        join public.profiles business on business.user_id = waiting.user_id
       where waiting.user_id = owner and waiting.status = 'espera' and not waiting.deleted and not class.deleted
         and private.class_start(class, waiting.date) > private.local_time(business.timezone)
    ) next
   where booking.user_id = owner and booking.id = next.id and next.place <= next.spots
$$;

-- A device takes the lock that clients book under before it touches a row: the other way round, two would wait for each
-- other.
create function private.lock_own_classes() returns trigger language plpgsql set search_path = '' as $$
begin
  perform pg_advisory_xact_lock(hashtextextended(auth.uid()::text, 0));
  return null;
end $$;
create trigger lock_own_classes before insert or update on public.class_groups
  for each statement execute function private.lock_own_classes();
create trigger lock_own_classes before insert or update on public.class_bookings
  for each statement execute function private.lock_own_classes();

create function private.refill_classes() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  perform private.fill_classes(new.user_id);
  return null;
end $$;
create trigger refill_classes after update on public.class_groups for each row
  when ((old.capacity, old.members, old.deleted) is distinct from (new.capacity, new.members, new.deleted))
  execute function private.refill_classes();
create trigger refill_classes after update on public.class_bookings for each row
  when (old.status = 'confirmado' and not old.deleted and (new.status <> 'confirmado' or new.deleted))
  execute function private.refill_classes();

-- Whether a class takes place on a day: not once it is gone or has other weekdays, nor on a day off.
create function private.is_given(class public.class_groups, day date, business public.profiles) returns boolean
language sql immutable set search_path = '' as $$
  select not class.deleted and class.days @> to_jsonb(extract(dow from day)::integer)
     and not exists (select from private.days_off(business) where day::text between first and last)
$$;

-- What can be booked in the next 14 days. Nobody gives more classes than these: a device may have sent thousands, and each
-- costs time on a page open to all.
create function private.open_classes(business public.profiles)
returns table (class public.class_groups, day date)
language sql stable set search_path = '' as $$
  select class, day
    from public.class_groups class
    cross join private.local_time(business.timezone) clock
    cross join lateral (select clock::date + ahead from generate_series(0, 13) ahead) days (day)
   where class.user_id = business.user_id
     and class.id in (select id from public.class_groups
                       where user_id = business.user_id and online and not deleted
                       order by created_at, id limit 200)
     and private.class_start(class, day) > clock
     and private.is_given(class, day, business)
$$;

create function private.has_online_classes(owner uuid) returns boolean
language sql stable set search_path = '' as $$
  select exists (select from public.class_groups where user_id = owner and online and not deleted)
$$;

create function public.get_public_classes(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'classes', (
      select coalesce(jsonb_agg(jsonb_build_object(
               'group_id', (class).id,
               'name', (class).name,
               'date', day,
               'time', (class).time,
               'spots', private.class_spots(class, day),
               'waiting', (select count(*) from public.class_bookings
                            where user_id = business.user_id and group_id = (class).id and date = day
                              and status = 'espera' and not deleted)
             ) order by day, (class).time, (class).name), '[]')
        from private.open_classes(business)))
  from private.business(p_slug) business
  where private.has_online_classes(business.user_id)
$$;
grant execute on function public.get_public_classes to anon, authenticated;

-- Nobody has two places.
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
grant execute on function public.book_class to anon, authenticated;

create function private.class_booking(written text) returns setof public.class_bookings
language sql stable set search_path = '' as $$
  select b.* from public.class_bookings b
   where b.token = written and written <> '' and not b.deleted
     and not exists (select from private.blocked_users where user_id = b.user_id)
   order by b.synced_at desc
   limit 1
$$;

create function public.get_class_booking(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'first_name', private.first_name(booking.name),
    -- Nobody shall come for nothing.
    'status', case when private.is_given(class, booking.date, business) then booking.status else 'cancelado' end,
    'position', (select count(*) + 1 from public.class_bookings other
                  where other.user_id = booking.user_id and other.group_id = booking.group_id
                    and other.date = booking.date and other.status = 'espera' and not other.deleted
                    and (other.created_at, other.id) < (booking.created_at, booking.id)),
    'class', class.name,
    'date', booking.date,
    'time', class.time,
    'token', booking.token,
    'slug', case when private.has_online_classes(booking.user_id) then business.booking_slug end)
  from private.class_booking(p_token) booking
  join public.class_groups class on class.user_id = booking.user_id and class.id = booking.group_id
  join public.profiles business on business.user_id = booking.user_id
$$;
grant execute on function public.get_class_booking to anon, authenticated;

create function public.cancel_class_booking(p_token text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  booking public.class_bookings;
begin
  select * into booking from private.class_booking(p_token);
  if not found then return null; end if;
  perform pg_advisory_xact_lock(hashtextextended(booking.user_id::text, 0));
  update public.class_bookings set status = 'cancelado', canceled_at = now()
   where user_id = booking.user_id and id = booking.id and status <> 'cancelado';
  return public.get_class_booking(p_token);
end $$;
grant execute on function public.cancel_class_booking to anon, authenticated;
