-- The page tells whom a friend has sent what that takes off the price of a first visit.
create function private.referral_discount(business public.profiles) returns jsonb
language sql immutable set search_path = '' as $$
  select jsonb_build_object('kind', business.referral ->> 'friend_kind', 'amount', business.referral -> 'friend_amount')
   where business.referral -> 'enabled' = 'true' and private.number(business.referral -> 'friend_amount') > 0
$$;

create or replace function public.get_public_agenda(p_slug text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.agenda(b) || private.storefront(b)
         || jsonb_build_object(
              'photo', private.picture_address(b.booking_slug, b.photo),
              'referral', private.referral_discount(b))
    from private.business(p_slug) b where b.booking_enabled
$$;
