-- What every later file stands on. Tables and functions are closed until a migration opens them; the service alone may run
-- every function of the API.

create extension if not exists pgcrypto with schema extensions;

-- Helpers of the database itself: no request reaches this schema.
create schema private;

-- Postgres lets everyone run a new function. Only the global form takes that back; the other grants are by schema.
alter default privileges revoke execute on functions from public;
alter default privileges in schema public revoke all on functions from anon, authenticated;
alter default privileges in schema public grant execute on functions to service_role;
alter default privileges in schema public revoke all on tables from anon, authenticated;
alter default privileges in schema public revoke all on sequences from anon, authenticated;

-- No row policy can judge a row that is gone, so the change feed would tell everyone whose records were deleted.
alter publication supabase_realtime set (publish = 'insert, update');

-- 0 for what is no number.
create function private.number(value jsonb) returns numeric language sql immutable set search_path = '' as $$
  select case jsonb_typeof(value) when 'number' then value::numeric else 0 end
$$;

-- A percentage of an amount, rounded to cents.
create function private.percent_of(amount numeric, percent numeric) returns numeric
language sql immutable set search_path = '' as $$
  select round(amount * percent / 100, 2)
$$;

-- What a client typed, without the blanks around it and no longer than its field; null when nothing is left. Texts of
-- megabytes would keep patterns busy for seconds.
create function private.typed(written text, most integer) returns text language sql immutable set search_path = '' as $$
  select nullif(left(trim(written), most), '')
$$;

-- As texts are compared: "São João" is "sao joao".
create function private.folded(written text) returns text language sql immutable set search_path = '' as $$
  select lower(regexp_replace(normalize(trim(coalesce(written, '')), nfd), '[\u0300-\u036f]', '', 'g'))
$$;

-- As people address each other: Ana, but Dona Ana.
create function private.first_name(name text) returns text language sql immutable set search_path = '' as $$
  select substring(trim(name) from '(?i)^(?:(?:seu|dona|sra?|dra?|profa?|tia|tio)\.?\s+)?\S+')
$$;

-- A moment as synced tables keep it.
create function private.milliseconds(moment timestamptz default now()) returns bigint
language sql stable set search_path = '' as $$
  select extract(epoch from moment) * 1000
$$;

-- What the clock on the wall of a business shows. A zone that nobody knows must not close its pages.
create function private.local_time(zone text, moment timestamptz default now()) returns timestamp
language plpgsql stable set search_path = '' as $$
begin
  return moment at time zone zone;
exception when invalid_parameter_value then
  return moment at time zone 'America/Bahia';
end $$;

-- The minute of the day at HH:MM; null for anything else.
create function private.minute_of(hhmm text) returns integer language sql immutable set search_path = '' as $$
  select case when hhmm ~ '^([01]\d|2[0-3]):[0-5]\d$' then left(hhmm, 2)::integer * 60 + right(hhmm, 2)::integer end
$$;

create function private.hhmm(minute integer) returns text language sql immutable set search_path = '' as $$
  select to_char(make_interval(mins => minute), 'HH24:MI')
$$;

-- Ends the call with words that the page knows; unknown counts as no.
create function private.require(holds boolean, refusal text) returns void
language plpgsql set search_path = '' as $$
begin
  if holds is not true then raise exception '%', refusal; end if;
end $$;

-- The answer of a procedure that refuses but keeps what it has written; callers get the same error as from `raise`.
create function private.refusal(words text) returns jsonb language plpgsql set search_path = '' as $$
begin
  perform set_config('response.status', '400', true);
  return jsonb_build_object('code', 'P0001', 'message', words, 'details', null, 'hint', null);
end $$;

-- How often a stranger may ask. Public procedures are open to everybody, so each one that writes something, or that
-- answers to a code that can be guessed, counts its callers with one line:
--
--   perform private.require(not private.too_many_tries(business.user_id, 'queue'), 'muitas tentativas');
--
-- A refusal by `raise` takes back its own count, so that only what succeeded counts. Where the refusal is what a
-- guesser is after, the procedure has to return instead, also for a wrong code: null, `{"ok": false}`, or the words of
-- an error by `private.refusal`.
--
--   if private.too_many_tries(null, 'gift card', 30) then return null; end if;
--
-- Such a procedure is volatile: a stable one can't count.
create unlogged table private.tries (
  address inet not null,
  owner uuid references auth.users on delete cascade,
  purpose text not null,
  since timestamptz not null default now(),
  tries integer not null default 1,
  unique nulls not distinct (address, owner, purpose)
);
create index on private.tries (since);

-- Where a request comes from, as the network in front of the service saw it; every other header says what its sender
-- likes. One connection has up to a whole /56 of IPv6 addresses. Null when the call did not come through the API.
create function private.caller_address() returns inet language sql stable set search_path = '' as $$
  select case family(address) when 6 then network(set_masklen(address, 56)) else address end
    from (select (nullif(current_setting('request.headers', true), '')::json ->> 'cf-connecting-ip')::inet) a (address)
$$;

-- Counts this call, and tells whether its address has made more than `most` within an hour for one action at one
-- business (null: at none in particular). Be generous: the customers of a mobile network share addresses.
create function private.too_many_tries(business uuid, action text, most integer default 60) returns boolean
language plpgsql set search_path = '' as $$
declare
  caller inet := private.caller_address();
  counted integer;
begin
  if caller is null then return false; end if;
  -- No address is kept longer than it counts.
  delete from private.tries where ctid = any (array(
    select ctid from private.tries where since < now() - interval '1 hour' for update skip locked));
  insert into private.tries as known (address, owner, purpose) values (caller, business, action)
  on conflict (address, owner, purpose) do update set tries = known.tries + 1
  returning tries into counted;
  return counted > most;
end $$;

-- How many places of one class, or times of one day, an address may take within an hour: enough for a family, always
-- enough for a couple, and never all of them. Numbers are quickly invented, addresses are not. `last` says that none is
-- left after this one.
create function private.most_together(places bigint, last boolean) returns integer
language sql immutable set search_path = '' as $$
  select case when last then greatest(2, least(6, places - 1)) else 6 end::integer
$$;

-- Nobody guesses it, and it needs no escape in a link. Phones leave a final "-" out of one when text follows.
create function private.new_token() returns text language sql volatile set search_path = '' as $$
  select regexp_replace(translate(encode(extensions.gen_random_bytes(18), 'base64'), '+/', '-_'), '-$', 'x')
$$;
-- Defaults of tables that devices write.
grant execute on function private.new_token to authenticated;

-- A page sends a random key with each place that it asks for: a visit, a class, the queue. When the answer gets lost it
-- asks again with the same key, and only that brings back the place: names and phone numbers are known to many. The
-- token of a place follows from its key; without one that nobody can guess it comes out of the blue.
create function private.place_token(owner uuid, key text) returns text
language sql volatile set search_path = '' as $$
  select case when length(key) >= 20 then left(encode(sha256(convert_to(owner || left(key, 100), 'utf8')), 'hex'), 32)
              else private.new_token() end
$$;

-- A client's link belongs to the record that came with it first. Another business that knows the token of a quote, a
-- place in the queue or a booking could answer in its place otherwise. So a record with the token of another account
-- gets one of its own, as after a backup that was restored there.
create function private.keep_first_token() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  is_taken boolean;
  own text;
begin
  if new.token = '' then return new; end if;
  execute format('select exists (select from public.%I where token = $1 and user_id <> $2)', tg_table_name)
    into is_taken using new.token, new.user_id;
  if is_taken then
    -- Sent again by a device that has not heard of its new token.
    execute format('select token from public.%I where user_id = $1 and id = $2', tg_table_name)
      into own using new.user_id, new.id;
    new.token := coalesce(nullif(own, ''), private.new_token());
    new.updated_at := new.updated_at + 1; -- so that the sender pulls it
  end if;
  return new;
end $$;
