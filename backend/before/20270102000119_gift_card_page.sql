-- What the page of a gift card shows to whoever has its code.

create index on public.gift_cards (code);

create function private.gift_balance(card public.gift_cards) returns numeric
language sql immutable set search_path = '' as $$
  select greatest(0, round(card.amount - coalesce(sum(private.number(used -> 'amount')), 0), 2))
    from jsonb_path_query(card.redemptions, '$[*]') used
$$;

create function public.get_gift_card(p_code text) returns jsonb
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
     and not exists (select from private.blocked_users where user_id = card.user_id)
   -- A backup restored into another account brings its codes along: the account in use syncs last.
   order by card.synced_at desc
   limit 1);
end $$;

grant execute on function public.get_gift_card to anon, authenticated;
