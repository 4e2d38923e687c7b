-- Forms that clients answer by a link, and the page on which each of them finds their visits.

-- Nobody guesses it, and it needs no escape in a link.
create function private.new_token() returns text language sql volatile set search_path = '' as $$
  select translate(encode(extensions.gen_random_bytes(18), 'base64'), '+/', '-_')
$$;
-- Defaults of tables that devices write.
grant execute on function private.new_token to authenticated;

-- Questions on their way to one client. Without `form_id` they are the intake of the business, which is always signed.
create table public.intake_requests (
  token text primary key default private.new_token(),
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  client_id text not null,
  questions jsonb not null,
  form_id text,
  title text,
  signature boolean,
  created_at timestamptz not null default now(),
  answered_at timestamptz,
  -- The answers go to the client's own record, so it has to be here.
  foreign key (user_id, client_id) references public.clients on delete cascade
);
create index on public.intake_requests (user_id, client_id);

alter table public.intake_requests enable row level security;
create policy own_rows on public.intake_requests to authenticated
  using (user_id = (select private.active_user()));
grant select, insert (client_id, questions, form_id, title, signature) on public.intake_requests to authenticated;

-- A link is good for 14 days, as its page says.
create function private.intake(written text) returns setof public.intake_requests
language sql stable set search_path = '' as $$
  select request.*
    from public.intake_requests request
    join public.clients client on client.user_id = request.user_id and client.id = request.client_id
   where request.token = written and request.created_at > now() - interval '14 days' and not client.deleted
     and not exists (select from private.blocked_users b where b.user_id = request.user_id)
$$;

create function public.get_intake(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    'client', coalesce(private.first_name(client.name), ''),
    'form', request.form_id,
    'title', request.title,
    'questions', request.questions,
    'signature', request.signature,
    'done', request.answered_at is not null)
  from private.intake(p_token) request
  join public.profiles business using (user_id)
  join public.clients client on client.user_id = request.user_id and client.id = request.client_id
$$;

-- Only what was asked, and no more than the page lets anybody write.
create function private.answers(questions jsonb, given jsonb) returns jsonb
language sql immutable set search_path = '' as $$
  select coalesce(jsonb_object_agg(question ->> 'id', left(given ->> (question ->> 'id'), 500)), '{}')
    from jsonb_path_query(questions, '$[*]') question
   where given ->> (question ->> 'id') <> ''
$$;

-- Strokes as the page draws them, "M12.0 40.5 L13.5 41.0": the professional's phone draws them again.
create function private.is_signature(path text) returns boolean language sql immutable set search_path = '' as $$
  select length(path) <= 100000 and path ~ '^M-?\d+\.\d -?\d+\.\d( [ML]-?\d+\.\d -?\d+\.\d)*$'
$$;

-- Puts the answers beside what the client's record holds at this moment. They leave its `updated_at` alone, so that
-- what the professional is writing elsewhere stays too.
create function public.submit_intake(p_token text, p_answers jsonb, p_signature text default null) returns boolean
language plpgsql security definer set search_path = '' as $$
declare
  request public.intake_requests;
  answer jsonb;
  today text;
begin
  -- The same link may be open on two phones.
  perform from public.intake_requests where token = p_token for update;
  select * into request from private.intake(p_token);
  perform private.require(found, 'link inválido ou vencido');
  perform private.require(request.answered_at is null, 'ficha já enviada');
  perform private.require(not private.too_many_tries(request.user_id, 'intake'), 'muitas tentativas');
  answer := jsonb_build_object('remote', true, 'answers', private.answers(request.questions, p_answers));
  if request.signature is distinct from false then
    perform private.require(private.is_signature(p_signature), 'falta a assinatura');
    answer := answer || jsonb_build_object('signature', p_signature);
  end if;
  today := (select private.local_time(timezone)::date from public.profiles where user_id = request.user_id);

  update public.intake_requests set answered_at = now() where token = p_token;
  if request.form_id is null then
    update public.clients set intake = answer || jsonb_build_object('signedAt', today)
     where user_id = request.user_id and id = request.client_id;
  else
    answer := answer || jsonb_build_object(
      'id', gen_random_uuid(), 'title', request.title, 'at', today, 'questions', request.questions);
    update public.clients set form_answers = form_answers || jsonb_build_array(answer)
     where user_id = request.user_id and id = request.client_id;
  end if;
  return true;
end $$;

grant execute on function public.get_intake, public.submit_intake to anon, authenticated;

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

-- What is left of each package, counted as `usedSessions` in the app does: by the visits that say what paid for them.
create function private.packages_of(client public.clients) returns jsonb
language sql stable set search_path = '' as $$
  select coalesce(jsonb_agg(jsonb_build_object(
           'name', name, 'total', sessions_total, 'used', used, 'left', greatest(0, sessions_total - used),
           'expires', expires_on) order by created_at desc), '[]')
    from public.packages package,
         lateral (select count(*) from public.appointments
                   where user_id = package.user_id and package_id = package.id and status = 'Realizado'
                     and not deleted) visits (used)
   where user_id = client.user_id and client_id = client.id and not deleted
$$;
create index on public.appointments (user_id, package_id) where package_id is not null;

create function public.get_client_portal(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  with owner as (select client from private.portal_client(p_token) client),
       visits as (
         select visit.*, private.is_over(visit, clock) as over
           from owner
           join public.profiles business on business.user_id = (client).user_id
          cross join private.local_time(business.timezone) clock
           join public.appointments visit on visit.user_id = (client).user_id and visit.client_id = (client).id
          -- A visit that was called off is no part of what the two had with each other.
          where not visit.deleted and visit.status <> 'Cancelado'
       )
  select jsonb_build_object(
    'photo', business.photo,
    'client', private.first_name((client).name),
    'professional', private.name_of(business),
    'profession', business.profession,
    'slug', case when business.booking_enabled then business.booking_slug end,
    'visits', (select count(*) from visits where status = 'Realizado'),
    'since', (select min(date) from visits where status = 'Realizado'),
    'next', (select coalesce(jsonb_agg(jsonb_build_object('date', date, 'time', time, 'service', coalesce(service, ''))
                      order by date, time), '[]') from visits where not over),
    'packages', private.packages_of(client),
    'history', (select coalesce(jsonb_agg(jsonb_build_object(
                         'service', coalesce(service, ''), 'date', date, 'status', status, 'value', coalesce(value, 0))
                         order by date desc, time desc), '[]')
                  from (select * from visits where over order by date desc, time desc limit 100) latest))
  from owner
  join public.profiles business on business.user_id = (client).user_id
$$;
grant execute on function public.get_client_portal to anon, authenticated;
