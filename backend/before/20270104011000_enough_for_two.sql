-- How many places of one class, or times of one day, an address may take within an hour: always enough for a couple.
-- `last` says that none is left after this one.
create or replace function private.most_together(places bigint, last boolean) returns integer
language sql immutable set search_path = '' as $$
  select case when last then greatest(2, least(6, places - 1)) else 6 end::integer
$$;

-- Where a request comes from, as the network in front of the service saw it; every other header says what its sender
-- likes. One connection has up to a whole /56 of IPv6 addresses. Null when the call did not come through the API.
create or replace function private.caller_address() returns inet language sql stable set search_path = '' as $$
  select case family(address) when 6 then network(set_masklen(address, 56)) else address end
    from (select (nullif(current_setting('request.headers', true), '')::json ->> 'cf-connecting-ip')::inet) a (address)
$$;
