-- What clients find behind their own links: one visit, for which they answer and which they rate, and all that they
-- have with the business.

-- The visit that a link opens.
create function private.visit(token text) returns setof public.appointments
language sql stable set search_path = '' as $$
  select a.* from public.appointments a
   where a.confirm_token = token and not a.deleted
     and not exists (select from private.blocked_users b where b.user_id = a.user_id)
$$;

create function private.can_cancel(visit public.appointments, business public.profiles, clock timestamp)
returns boolean
language sql immutable set search_path = '' as $$
  select business.cancel_hours = 0 or clock <= private.starts_at(visit) - make_interval(hours => business.cancel_hours)
$$;

create function private.booking(visit public.appointments) returns jsonb
language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'attendant', private.attendant(visit),
    'profession', business.profession,
    'client_first_name', coalesce(private.first_name(coalesce(visit.booked_as, client.name)), ''),
    'date', visit.date,
    'time', visit.time,
    'duration', visit.duration_min,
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
    'paid_ahead', private.payer_of(visit),
    'received', private.received(visit),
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

create function public.get_booking(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.booking(visit) from private.visit(p_token) visit
$$;
grant execute on function public.get_booking to anon, authenticated;

create function public.get_page_style_by_token(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select page_style from private.visit(p_token) join public.profiles using (user_id)
$$;
grant execute on function public.get_page_style_by_token to anon, authenticated;

create function public.respond_booking(p_token text, p_action text, p_message text default null) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  visit public.appointments;
  business public.profiles;
  clock timestamp;
begin
  -- The professional may be changing the visit at this very moment.
  perform from public.appointments where confirm_token = p_token for update;
  select * into visit from private.visit(p_token);
  select * into business from public.profiles where user_id = visit.user_id;
  if not found then return null; end if;
  clock := private.local_time(business.timezone);

  -- Sent again because the answer got lost.
  if visit.status = 'Cancelado' and visit.client_response = 'cancelado' and p_action = 'cancelado' then
    return private.booking(visit);
  end if;
  perform private.require(p_action in ('confirmado', 'remarcar', 'cancelado'), 'resposta desconhecida');
  perform private.require(not private.is_over(visit, clock), 'link expirado');
  perform private.require(visit.status <> 'Cancelado', 'horário cancelado');
  perform private.require(p_action <> 'cancelado' or private.can_cancel(visit, business, clock), 'fora do prazo');
  -- Only the professional accepts a request, and knows whether the deposit has come.
  perform private.require(
    p_action <> 'confirmado'
      or not (private.is_request(visit) or coalesce(private.awaits_deposit(visit), false)),
    'aguardando o profissional');

  update public.appointments set
    client_response = p_action,
    client_message = private.typed(p_message, 300),
    responded_at = now(),
    status = case p_action when 'confirmado' then 'Confirmado' when 'cancelado' then 'Cancelado' else 'Agendado' end
  where user_id = visit.user_id and id = visit.id;
  return public.get_booking(p_token);
end $$;
grant execute on function public.respond_booking to anon, authenticated;

-- The client says that the deposit is paid; the professional looks for it in the bank. It may have been let go while she
-- paid, as a package was sold.
create function public.report_deposit(p_token text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  visit public.appointments;
begin
  perform from public.appointments where confirm_token = p_token for update;
  select * into visit from private.visit(p_token);
  if private.is_over(visit, (select private.local_time(timezone) from public.profiles where user_id = visit.user_id))
  then raise exception 'link expirado'; end if;

  update public.appointments set deposit_status = 'informado', deposit_reported_at = now()
   where user_id = visit.user_id and id = visit.id and deposit > 0 and coalesce(deposit_status, 'pendente') = 'pendente'
     and status <> 'Cancelado';
  return public.get_booking(p_token);
end $$;
grant execute on function public.report_deposit to anon, authenticated;

-- What a client thinks of a visit. The link is that of the visit; it opens once the professional has marked it as done.
create function private.done_visit(token text) returns setof public.appointments
language sql stable set search_path = '' as $$
  select visit.* from private.visit(token) visit where visit.status = 'Realizado'
$$;

-- For 60 days a visit can be rated, and a rating changed.
create function private.can_rate(visit public.appointments, business public.profiles) returns boolean
language sql stable set search_path = '' as $$
  select private.local_time(business.timezone)::date <= visit.date + 60
$$;

-- What the professional asks beside the stars.
create function private.asks_score(business public.profiles) returns boolean
language sql immutable set search_path = '' as $$
  select coalesce(business.survey -> 'nps' <> 'false', true)
$$;

create function private.own_question(business public.profiles) returns text
language sql immutable set search_path = '' as $$
  select private.typed(business.survey ->> 'question', 140)
$$;

create function public.get_rating(p_token text) returns jsonb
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
grant execute on function public.get_rating to anon, authenticated;

-- A null comment leaves an earlier one as it is, with what its client allowed: the page does not show it again. What
-- the professional no longer asks stays as well.
create function public.rate_booking(
  p_token text,
  p_stars integer,
  p_comment text default null,
  p_public boolean default false,
  p_nps integer default null,
  p_answer text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  visit public.appointments;
  business public.profiles;
  said text := private.typed(p_comment, 500);
begin
  select * into visit from private.done_visit(p_token);
  select * into business from public.profiles where user_id = visit.user_id;
  if not found then return null; end if;
  perform private.require(private.can_rate(visit, business), 'fora do prazo');
  perform private.require(p_stars between 1 and 5 and coalesce(p_nps between 0 and 10, true), 'nota inválida');
  perform private.require(not private.too_many_tries(visit.user_id, 'rating'), 'muitas tentativas');

  update public.appointments set
    rating = p_stars,
    rated_at = now(),
    rating_comment = case when p_comment is null then rating_comment else said end,
    rating_public = case when p_comment is null then rating_public else said is not null and coalesce(p_public, false) end,
    nps = case when private.asks_score(business) then p_nps else nps end,
    survey_answer = case when private.own_question(business) is null then survey_answer else private.typed(p_answer, 500) end
  where user_id = visit.user_id and id = visit.id;
  return public.get_rating(p_token);
end $$;
grant execute on function public.rate_booking to anon, authenticated;

-- The client's own page: one lasting address for each client.
create table private.client_portals (
  token text primary key default private.new_token(),
  user_id uuid not null,
  client_id text not null,
  unique (user_id, client_id),
  foreign key (user_id, client_id) references public.clients on delete cascade
);

-- The token of a client's page; null for a client who has not arrived here yet.
create function public.client_portal_link(p_client text) returns text
language sql security definer set search_path = '' as $$
  insert into private.client_portals (user_id, client_id)
  select user_id, id from public.clients where user_id = private.active_user() and id = p_client and not deleted
  on conflict (user_id, client_id) do update set client_id = excluded.client_id
  returning token
$$;
grant execute on function public.client_portal_link to authenticated;

create function private.portal_client(written text) returns setof public.clients
language sql stable set search_path = '' as $$
  select client.*
    from private.client_portals portal
    join public.clients client on client.user_id = portal.user_id and client.id = portal.client_id
   where portal.token = written and not client.deleted
     and not exists (select from private.blocked_users b where b.user_id = client.user_id)
$$;

-- What is left of each package, counted as `usedSessions` in the app does: by the visits that say what paid for them. Of
-- one that has run out nothing is.
create function private.packages_of(client public.clients) returns jsonb
language sql stable set search_path = '' as $$
  select coalesce(jsonb_agg(jsonb_build_object(
           'name', name, 'total', sessions_total, 'used', used, 'expires', expires_on,
           'left', case when expires_on < today then 0 else greatest(0, sessions_total - used) end)
         order by created_at desc), '[]')
    from (select * from public.packages
           where user_id = client.user_id and client_id = client.id and not deleted
           order by created_at desc limit 100) package,
         lateral (select count(*) from public.appointments
                   where user_id = package.user_id and package_id = package.id and status = 'Realizado'
                     and not deleted) visits (used),
         (select private.local_time(timezone)::date from public.profiles where user_id = client.user_id) clock (today)
$$;

-- A request that the professional has not answered is said to be one, and is no part of what has been.
create function public.get_client_portal(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  with owner as (select client from private.portal_client(p_token) client),
       visits as (
         select visit.*, private.is_over(visit, clock) as over, private.is_request(visit) as pending
           from owner
           join public.profiles business on business.user_id = (client).user_id
          cross join private.local_time(business.timezone) clock
           join public.appointments visit on visit.user_id = (client).user_id and visit.client_id = (client).id
          -- A visit that was called off is no part of what the two had with each other.
          where not visit.deleted and visit.status <> 'Cancelado'
       )
  select jsonb_build_object(
    'photo', private.picture_address(business.booking_slug, business.photo),
    'client', private.first_name((client).name),
    'professional', private.name_of(business),
    'profession', business.profession,
    'slug', case when business.booking_enabled then business.booking_slug end,
    'visits', (select count(*) from visits where status = 'Realizado'),
    'since', (select min(date) from visits where status = 'Realizado'),
    'next', (select coalesce(jsonb_agg(jsonb_build_object(
                      'date', date, 'time', time, 'service', coalesce(service, ''), 'pending', pending)
                      order by date, time), '[]')
               from (select * from visits where not over order by date, time limit 100) nearest),
    'packages', private.packages_of(client),
    'history', (select coalesce(jsonb_agg(jsonb_build_object(
                         'service', coalesce(service, ''), 'date', date, 'status', status, 'value', coalesce(value, 0))
                         order by date desc, time desc), '[]')
                  from (select * from visits where over and not pending order by date desc, time desc limit 100) latest))
  from owner
  join public.profiles business on business.user_id = (client).user_id
$$;
grant execute on function public.get_client_portal to anon, authenticated;
