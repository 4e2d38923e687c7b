-- The state that the migrations of the first release begin with: what served apps from before it is gone.

-- A text is known by its id alone, and whoever changes a service or a text names the version that it builds on.
drop trigger base_needed on public.services;
drop trigger base_needed on public.message_templates;
drop function private.pass_over;
drop trigger key_is_id on public.message_templates;
drop function private.key_is_id;
alter table public.message_templates drop column key;

-- Visits keep the name under which they were done.
alter table public.services add column names jsonb not null default '[]';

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

-- The page of a missed visit says that its price is a fee, also once that is paid.
create or replace function private.booking(visit public.appointments) returns jsonb
language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'attendant', private.attendant(visit),
    'profession', business.profession,
    'client_first_name', coalesce(private.first_name(coalesce(visit.booked_as, client.name)), ''),
    'date', visit.date,
    'time', visit.time,
    'service', coalesce(visit.service, ''),
    'value', visit.value,
    'noshow_fee', visit.noshow_fee,
    'status', visit.status,
    'payment', visit.payment,
    'pending', private.is_request(visit),
    'expired', private.is_over(visit, clock),
    'client_response', visit.client_response,
    'deposit', case when visit.deposit > 0 and visit.deposit_status is not null then
                 jsonb_build_object('status', visit.deposit_status, 'amount', visit.deposit) end,
    'paid_ahead', private.is_paid_ahead(visit),
    'due', due,
    -- Nobody pays for a visit that was cancelled, nor for one that may yet be refused, but for its deposit.
    'pix', case when visit.status <> 'Cancelado'
                 and (not private.is_request(visit) or visit.deposit_status in ('pendente', 'informado'))
             then private.pix(business) || jsonb_build_object('amount', due, 'txid_seed', visit.id) end,
    -- The page opens it: no other kind of address gets there.
    'video_url', case when visit.video_url ~* '^https://' then visit.video_url end,
    -- A client in another country joins a video call too: their calendar has to know whose clock the time is of.
    'timezone', business.timezone,
    'contact', nullif(business.contact_phone, ''),
    'can_cancel', private.can_cancel(visit, business, clock),
    'cancel_hours', business.cancel_hours,
    'policy', nullif(business.cancel_policy, ''))
  from public.profiles business
  cross join private.local_time(business.timezone) clock
  cross join lateral (select case when visit.status = 'Cancelado' then 0 else private.amount_due(visit) end) owed (due)
  left join public.clients client on client.user_id = visit.user_id and client.id = visit.client_id
  where business.user_id = visit.user_id
$$;

-- What a person has done in the money school is a record like all others: one, with the same id on every phone.
alter table public.edu_progress
  add column id text not null default 'settings',
  add column created_at bigint not null default extract(epoch from now()) * 1000,
  add column deleted boolean not null default false,
  drop constraint edu_progress_pkey,
  add primary key (user_id, id);
alter table public.edu_progress alter column id drop default;
create index on public.edu_progress (user_id, synced_at, id);

create or replace function public.admin_edu_stats() returns json
language plpgsql stable security definer set search_path = '' as $$
begin
  perform private.only_admins();
  return (
    select json_build_object(
             'users', count(*),
             'withLesson', count(*) filter (where lessons > 0),
             'avgLessons', coalesce(round(avg(lessons), 1), 0),
             'levels', json_build_object(
               'semente', count(*) filter (where lessons < 8),
               'broto', count(*) filter (where lessons between 8 and 13),
               'arvore', count(*) filter (where lessons >= 14)),
             'quizOk', coalesce(sum(quizzes), 0),
             'screens30', (
               select coalesce(json_agg(screens order by n desc, name), '[]')
                 from (select name, users, n from private.screens_of_month() where starts_with(name, 'aprender')) screens))
      from (select (select count(*) from jsonb_path_query(done, 'strict $.keyvalue()', silent => true)) as lessons,
                   jsonb_array_length(jsonb_path_query_array(quizzes, '$.* ? (@.ok == true)')) as quizzes
              from public.edu_progress where not deleted) progress
  );
end $$;

-- What was taken back is gone: a month of the club that was marked so, a use of a gift card that stood on with 0.
update public.club_members set updated_at = updated_at + 1, payments =
  (select coalesce(jsonb_agg(payment order by place), '[]') from jsonb_array_elements(payments) with ordinality one (payment, place)
    where payment -> 'undone' is distinct from 'true')
 where payments @> '[{"undone": true}]';
update public.gift_cards set updated_at = updated_at + 1, redemptions =
  (select coalesce(jsonb_agg(used order by place), '[]') from jsonb_array_elements(redemptions) with ordinality one (used, place)
    where used -> 'amount' is distinct from '0')
 where redemptions @> '[{"amount": 0}]';

-- What came in beside a "resto" counts, as it does on phones.
create or replace function private.so_far(parts jsonb) returns numeric language sql immutable set search_path = '' as $$
  select coalesce(sum((part ->> 'amount')::numeric) filter (where part ->> 'id' <> 'resto'), 0)
    from jsonb_array_elements(case when jsonb_typeof(parts) = 'array' then parts else '[]' end) part
$$;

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
