-- The state that the migrations of the first release begin with: what served apps from before it is gone.

-- A text is known by its id alone, and whoever changes a service or a text names the version that it builds on.
drop trigger base_needed on public.services;
drop trigger base_needed on public.message_templates;
drop function private.pass_over;
drop trigger key_is_id on public.message_templates;
drop function private.key_is_id;
alter table public.message_templates drop column key;

-- One function in place of a door and what lies behind it.
create or replace function public.check_coupon(p_slug text, p_service text, p_code text) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  if private.too_many_tries((select user_id from private.business(p_slug)), 'coupon', 30) then
    return '{"ok": false}';
  end if;
  return coalesce(
    (select jsonb_build_object('ok', true, 'discount', discount, 'price', price - discount)
       from private.business(p_slug) b,
            private.local_time(b.timezone) clock,
            private.services_of(b.user_id) service,
            private.coupon_discount(b.coupons, p_code, service.price, clock::date) discount
      where b.booking_enabled and service.id = p_service and discount is not null),
    '{"ok": false}');
end $$;
drop function private.check_coupon;

-- Names as they are on a new database.
alter table public.message_templates rename constraint message_templates_pkey1 to message_templates_pkey;
alter table public.message_templates
  rename constraint message_templates_user_id_fkey1 to message_templates_user_id_fkey;

-- Rules hold for all rows, except where a list of before is still too long.
do $$
declare
  rule record;
begin
  for rule in select conrelid::regclass as name, conname from pg_constraint where not convalidated loop
    begin
      execute format('alter table %s validate constraint %I', rule.name, rule.conname);
    exception when check_violation then null;
    end;
  end loop;
end $$;
