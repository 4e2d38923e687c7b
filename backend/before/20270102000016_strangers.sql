-- How often a stranger may ask. Public procedures are open to everybody, so each one that writes something, or that
-- answers to a code that can be guessed, counts its callers with one line:
--
--   perform private.require(not private.too_many_tries(business.user_id, 'queue'), 'muitas tentativas');
--
-- A refusal by `raise` takes back its own count, so that only what succeeded counts. Where the refusal is what a
-- guesser is after, the procedure has to return instead, also for a wrong code: null, `{"ok": false}`, or the words
-- of an error by `private.refusal`.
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
-- likes. One connection has a whole /64 of IPv6 addresses. Null when the call did not come through the API.
create function private.caller_address() returns inet language sql stable set search_path = '' as $$
  select case family(address) when 6 then network(set_masklen(address, 64)) else address end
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

-- The answer of a procedure that refuses but keeps what it has written; callers get the same error as from `raise`.
create function private.refusal(words text) returns jsonb language plpgsql set search_path = '' as $$
begin
  perform set_config('response.status', '400', true);
  return jsonb_build_object('code', 'P0001', 'message', words, 'details', null, 'hint', null);
end $$;
