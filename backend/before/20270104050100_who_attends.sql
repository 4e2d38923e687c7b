-- In a shop of several people the client's pages name the one who attends.
create function private.attendant(visit public.appointments) returns text
language sql stable set search_path = '' as $$
  select name from public.team_members where user_id = visit.user_id and id = visit.member_id
$$;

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

create or replace function public.get_booking(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.booking(visit) from private.visit(p_token) visit
$$;

create or replace function public.get_rating(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'attendant', private.attendant(visit),
    'service', coalesce(visit.service, ''),
    'date', visit.date,
    'rating', visit.rating,
    'nps', visit.nps,
    'answer', visit.survey_answer,
    'ask_nps', private.asks_score(business),
    'question', private.own_question(business),
    'can_change', private.can_rate(visit, business),
    -- The page opens it: no other kind of address gets there.
    'google_review_url', case when business.google_review_url ~* '^https://' then business.google_review_url end)
  from private.done_visit(p_token) visit
  join public.profiles business using (user_id)
$$;
