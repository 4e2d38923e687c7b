-- E-mail campaigns: who has got which, how many may leave in a day, and who wants no more. They carry the name of the
-- service: nobody sends them as a bank, uses up what the others may send today, or reaches again who wants no more.

-- In one day, by the clock of São Paulo.
create table private.mail_limits (
  per_account integer not null,
  in_all integer not null,
  -- Accounts of the last 7 days share a part of the mails: whoever opens new ones for it leaves the rest to others.
  new_accounts integer not null default 400
);
insert into private.mail_limits values (100, 2000);

-- A mail for each address, however often a campaign is handed in: after a lost answer, for a second group of clients,
-- out of a restored backup.
create table private.campaign_mails (
  user_id uuid not null references auth.users on delete cascade,
  campaign text not null,
  address text not null,
  claimed_at timestamptz not null default now(),
  -- False while a call is at it.
  done boolean not null default false,
  primary key (user_id, campaign, address)
);
create index on private.campaign_mails (claimed_at);

-- Mails of accounts that are gone: they count for the rest of their day.
create table private.mails_of_gone (
  day date primary key,
  mails integer not null
);

create function private.keep_mail_count() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into private.mails_of_gone as known (day, mails)
  select date_trunc('day', now(), 'America/Sao_Paulo')::date, count(*)
    from private.campaign_mails
   where user_id = old.id and claimed_at >= date_trunc('day', now(), 'America/Sao_Paulo')
  having count(*) > 0
  on conflict (day) do update set mails = known.mails + excluded.mails;
  return old;
end $$;
create trigger keep_mail_count before delete on auth.users
  for each row execute function private.keep_mail_count();

create function private.mails_left(owner uuid) returns table (user_left integer, global_left integer)
language sql stable set search_path = '' as $$
  select greatest(0, per_account - own)::integer,
         greatest(0, least(
           in_all - gone - everybodys,
           case when (select created_at > newer from auth.users where id = owner) then new_accounts - gone - new_ones end
         ))::integer
    from private.mail_limits,
         lateral (select date_trunc('day', now(), 'America/Sao_Paulo'), now() - interval '7 days') times (today, newer),
         lateral (select count(*) filter (where mail.user_id = owner) own, count(*) everybodys,
                         count(*) filter (where sender.created_at > newer) new_ones
                    from private.campaign_mails mail join auth.users sender on sender.id = mail.user_id
                   where claimed_at >= today) sent,
         lateral (select coalesce(sum(mails), 0) gone from private.mails_of_gone where day = today::date) others
$$;

create function public.email_quota() returns jsonb
language sql stable security definer set search_path = '' as $$
  select to_jsonb(quota) from private.mails_left(private.active_user()) quota
$$;
grant execute on function public.email_quota to authenticated;

-- Who wants no more mails from a business. Its devices can't reach this list.
create table private.unsubscribed (
  user_id uuid not null references auth.users on delete cascade,
  mailbox text not null,
  primary key (user_id, mailbox)
);

-- Where mail to an address arrives: what follows a "+" is the reader's own. No address is longer, but a field may be.
create function private.mailbox(written text) returns text language sql immutable set search_path = '' as $$
  select split_part(split_part(address, '@', 1), '+', 1) || substr(address, strpos(address || '@', '@'))
    from lower(trim(left(written, 254))) address
$$;

-- One address and nothing else: a mail program reads "a,b@x.com" as two.
create function private.is_mailable(address text) returns boolean language sql immutable set search_path = '' as $$
  select length(address) <= 254 and address ~ '^[a-z0-9!#$%&''*+/=?^_`{|}~.-]+@([a-z0-9-]+\.)+[a-z0-9-]+$'
$$;

-- Takes the next mails of a campaign, in the order of the clients given, for a server function to send, which knows its
-- caller. Of the other clients, "next" can be taken by another call, and "rest" not today. Those who can't get it are
-- in neither.
create function public.claim_campaign_mails(p_user uuid, p_campaign text, p_clients text[], p_most integer)
returns jsonb language plpgsql security definer set search_path = '' as $$
declare
  business public.profiles;
  room integer;
  mails jsonb;
  answer jsonb;
begin
  -- One call after the other, so that no two take the same client, nor together more than the limit.
  perform pg_advisory_xact_lock(hashtext('campaign mails'));
  select * into business from public.profiles
   where user_id = p_user and booking_slug is not null
     and not exists (select from private.blocked_users where user_id = p_user);
  if not found then return null; end if;
  -- Their call has ended long ago, without a word.
  delete from private.campaign_mails where not done and claimed_at < now() - interval '10 minutes';
  select least(user_left, global_left) into room from private.mails_left(p_user);

  with reader as (
    select distinct on (address) client.id, private.first_name(client.name) as name, client.service, address, place
      from unnest(p_clients) with ordinality asked (id, place)
      join public.clients client on client.user_id = p_user and client.id = asked.id
           and not client.deleted and not client.sample,
           lower(trim(client.email)) address
     where private.is_mailable(address)
       -- Also when the same person has come back as another client. Who unsubscribed before a backup brought them into this
       -- account is known by their record alone.
       and private.mailbox(address) not in (
         select mailbox from private.unsubscribed where user_id = p_user
         union all
         select private.mailbox(email) from public.clients where user_id = p_user and email_opt_out and email is not null)
     order by address, place
  ), known as (
    select reader.*, mail.done, mail.claimed_at,
           row_number() over (partition by mail.address is null order by place) as turn
      from reader
      left join private.campaign_mails mail
             on mail.user_id = p_user and mail.campaign = p_campaign and mail.address = reader.address
  )
  select coalesce(jsonb_agg(jsonb_build_object('client', id, 'to', address, 'name', name, 'service', service)
                            order by place) filter (where done is null and turn <= least(room, p_most)), '[]'),
         jsonb_build_object(
           -- What an answer that was lost had told.
           'before', count(*) filter (where done and claimed_at > now() - interval '1 day'),
           'next', coalesce(jsonb_agg(id order by place)
                            filter (where not done or done is null and turn > p_most and turn <= room), '[]'),
           'rest', coalesce(jsonb_agg(id order by place) filter (where done is null and turn > room), '[]'))
    into mails, answer from known;

  insert into private.campaign_mails (user_id, campaign, address)
  select p_user, p_campaign, mail ->> 'to' from jsonb_array_elements(mails) mail;
  return answer || jsonb_build_object(
    'mails', mails,
    'slug', business.booking_slug,
    'professional', coalesce(nullif(trim(business.name), ''), 'Seu profissional'),
    'reply_to', (select email from auth.users where id = p_user));
end $$;

-- Tells what became of claimed mails: those that could not be sent are free again.
create function public.settle_campaign_mails(p_user uuid, p_campaign text, p_done text[], p_free text[])
returns void language sql security definer set search_path = '' as $$
  update private.campaign_mails set done = true
   where user_id = p_user and campaign = p_campaign and address = any (p_done);
  delete from private.campaign_mails
   where user_id = p_user and campaign = p_campaign and address = any (p_free) and not done;
$$;

-- The answer is the same for an address that nobody knows.
create function public.email_optout(p_slug text, p_email text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  owner uuid := (select user_id from private.business(p_slug));
  wanted text := private.mailbox(p_email);
begin
  if private.too_many_tries(owner, 'unsubscribe') then return private.refusal('muitas tentativas'); end if;
  insert into private.unsubscribed (user_id, mailbox)
  select owner, wanted
   where exists (select from public.clients where user_id = owner and private.mailbox(email) = wanted)
      -- The mail came before the address was changed.
      or exists (select from private.campaign_mails where user_id = owner and private.mailbox(address) = wanted)
  on conflict do nothing;
  update public.clients set email_opt_out = true
   where user_id = owner and private.mailbox(email) = wanted and not email_opt_out;
  return 'true';
end $$;
grant execute on function public.email_optout to anon, authenticated;
