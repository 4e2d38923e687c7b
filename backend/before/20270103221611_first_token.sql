-- A client's link belongs to the record that came with it first. Another business that knows the token of a quote, a
-- place in the queue or a booking could answer in its place otherwise.

-- A record with the token of another account gets one of its own, as after a backup that was restored there.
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

-- Those that are there already: the oldest keeps its token.
create function private.part_tokens(name text) returns void language plpgsql set search_path = '' as $$
begin
  execute format(
    $sql$
      update public.%1$I later set token = private.new_token()
       where token <> '' and exists (
         select from public.%1$I first
          where first.token = later.token and first.user_id <> later.user_id
            and (first.created_at, first.user_id) < (later.created_at, later.user_id));
      create trigger keep_first_token before insert or update of token on public.%1$I
        for each row execute function private.keep_first_token();
    $sql$,
    name
  );
end $$;
select private.part_tokens(name) from unnest(array['quotes', 'walkins', 'class_bookings']) name;
drop function private.part_tokens;

-- The code of a gift card is in its recipient's hands, so that a restored card keeps it. The page shows the card of the
-- account that had the code first, and the next one's when that account is gone.
create table private.gift_codes (
  code text not null,
  user_id uuid not null references auth.users on delete cascade,
  place bigint generated always as identity,
  primary key (code, user_id)
);
create index on private.gift_codes (user_id);
insert into private.gift_codes (code, user_id)
select code, user_id from public.gift_cards where code <> '' group by code, user_id order by min(created_at);

create function private.note_gift_code() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into private.gift_codes (code, user_id) values (new.code, new.user_id) on conflict do nothing;
  return null;
end $$;
create trigger note_gift_code after insert or update of code on public.gift_cards
  for each row when (new.code <> '') execute function private.note_gift_code();

create or replace function public.get_gift_card(p_code text) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  -- The code alone protects the card. There are a million million of them, so only a machine comes near the limit.
  if private.too_many_tries(null, 'gift card', 300) then return null; end if;
  return (
    select jsonb_build_object(
      'professional', private.name_of(business),
      'profession', business.profession,
      'photo', business.photo,
      'amount', card.amount,
      'balance', private.gift_balance(card),
      'service', card.service,
      'recipient', card.recipient,
      'buyer', card.buyer,
      'message', card.message,
      'expires', card.expires,
      'expired', coalesce(card.expires < private.local_time(business.timezone)::date, false),
      'booking_slug', case when business.booking_enabled then business.booking_slug end)
    from public.gift_cards card
    join public.profiles business using (user_id)
   where card.code = private.coupon_code(p_code) and card.code <> '' and not card.deleted
     and card.user_id = (select user_id from private.gift_codes where code = card.code order by place limit 1)
     and not exists (select from private.blocked_users where user_id = card.user_id)
   order by card.synced_at desc
   limit 1);
end $$;
