-- The professional's clients, and the forms that they answer by a link.

-- Two numbers with the same key belong to the same person, however they are written. Empty: not comparable.
create function private.phone_key(written text) returns text language sql immutable set search_path = '' as $$
  select case when length(number) >= 10 then right(number, 11) else '' end
    from (select regexp_replace(written, '\D', '', 'g')) a (digits),
         -- Written with "+" or 00 a number is complete.
         lateral (select case
           when written !~ '^\D*(\+|00)' then digits
           when digits ~ '^(00)?55' then regexp_replace(digits, '^(00)?55', '')
         end) b (domestic),
         -- It may begin with 55, or with the 0 of a call to another city and the code of a phone company.
         lateral (select regexp_replace(domestic, '^(55|0\d\d|0)(?=\d{10,11}$)', '')) n (national),
         -- Mobiles saved before they got their ninth digit.
         lateral (select regexp_replace(national, '^(\d\d)(?=[6-9]\d{7}$)', '\19')) c (current),
         lateral (select case when current ~ '^[1-9]{2}9?\d{8}$' then current else digits end) d (number)
$$;
-- Whoever writes a client keeps the index.
grant execute on function private.phone_key to authenticated;

create table public.clients (
  -- Out of an address book anything may come, and a visit may be for many services.
  name text not null default '' constraint longest_name check (length(name) <= 2000),
  phone text not null default '' constraint longest_phone check (length(phone) <= 200),
  service text constraint longest_service check (length(service) <= 2000),
  avg_value numeric,
  frequency_days integer,
  notes text,
  sample boolean not null default false,
  birthday text,
  email text constraint longest_email check (length(email) <= 2000),
  source text,
  intake jsonb,
  loyalty_redeemed integer not null default 0,
  referral_code text,
  referred_by text,
  referral_rewards jsonb not null default '[]',
  deposit_waived boolean not null default false,
  email_opt_out boolean not null default false,
  form_answers jsonb not null default '[]',
  special_dates jsonb not null default '[]',
  return_contacted_at bigint,
  return_snooze_until date,
  return_log jsonb not null default '[]',
  invite_log jsonb not null default '[]'
);
select private.synced_table('clients');
create index on public.clients (user_id, private.phone_key(phone));

-- The client whom the professional has under a phone number. A family may share one: then the name tells, and else the
-- oldest it is. `clientWith` in the app has the same rule; both are held to the same cases.
create function private.client_of(owner uuid, written text, typed text) returns setof public.clients
language sql stable set search_path = '' as $$
  select *
    from public.clients
   where user_id = owner and private.phone_key(phone) = private.phone_key(written) and not deleted and not sample
   order by private.folded(name) = private.folded(typed) desc,
            private.folded(private.first_name(name)) = private.folded(private.first_name(typed)) desc,
            created_at
   limit 1
$$;

-- Questions on their way to one client. Without `form_id` they are the intake of the business, which is always signed.
create table public.intake_requests (
  token text primary key default private.new_token(),
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  client_id text not null,
  questions jsonb not null constraint longest_questions check (length(questions::text) <= 100000),
  form_id text,
  title text constraint longest_title check (length(title) <= 200),
  signature boolean,
  created_at timestamptz not null default now(),
  answered_at timestamptz,
  -- The answers go to the client's own record, so it has to be here.
  foreign key (user_id, client_id) references public.clients on delete cascade
);
create index on public.intake_requests (user_id, client_id);
select private.limit_rows('intake_requests');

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
grant execute on function public.get_intake to anon, authenticated;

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
grant execute on function public.submit_intake to anon, authenticated;
