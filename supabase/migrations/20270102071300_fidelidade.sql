-- Clients earn points with what they pay, and spend them on rewards from the page of a visit. `pointsBalance` and
-- `cleanRewards` in the app have the same rules; both sides are held to lib/clientes/points.cases.json.

-- What clients asked for. The professional hands it over, or gives the points back.
create table public.loyalty_redemptions (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  client_id text not null,
  reward text not null,
  points integer not null,
  status text not null default 'pendente' check (status in ('pendente', 'entregue', 'cancelado')),
  source text not null default 'link',
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on public.loyalty_redemptions (user_id, client_id, created_at);
select private.limit_rows('loyalty_redemptions');

alter table public.loyalty_redemptions enable row level security;
create policy own_rows on public.loyalty_redemptions to authenticated
  using (user_id = (select private.active_user()));
grant select, update (status, updated_at) on public.loyalty_redemptions to authenticated;
alter publication supabase_realtime add table public.loyalty_redemptions;

-- Anyone can book with the phone number of somebody else, and the professional who accepts that sees a familiar name.
-- So a visit booked online belongs to its client only once they were there.
create function private.is_proven(visit public.appointments) returns boolean
language sql immutable set search_path = '' as $$
  select visit.status = 'Realizado' or visit.source <> 'online'
$$;

-- The client whose points a link opens; nobody while the business gives none.
create function private.collector(token text) returns setof public.clients
language sql stable set search_path = '' as $$
  select client.*
    from private.visit(token) visit
    join public.profiles business on business.user_id = visit.user_id
    join public.clients client on client.user_id = visit.user_id and client.id = visit.client_id
   where business.loyalty -> 'pointsEnabled' = 'true' and private.is_proven(visit)
     and not client.deleted and not client.sample
$$;

create function private.points_per_real(loyalty jsonb) returns numeric
language sql immutable set search_path = '' as $$
  select case when rate > 0 then rate else 1 end from private.number(loyalty -> 'perReal') rate
$$;

-- What points can buy.
create function private.rewards(loyalty jsonb) returns table (name text, cost numeric)
language sql immutable set search_path = '' as $$
  select private.typed(reward ->> 'name', 80), round(private.number(reward -> 'cost'))
    from jsonb_path_query(loyalty, '$.rewards[*]') reward
   where private.typed(reward ->> 'name', 80) is not null and round(private.number(reward -> 'cost')) > 0
   limit 10
$$;

-- Sessions of a package were paid with it and earn nothing again; a visit that is charged by itself, although its
-- client had bought ahead, does. Points asked for are spent until the professional gives them back.
create function private.points_of(client public.clients, per_real numeric) returns numeric
language sql stable set search_path = '' as $$
  select greatest(0, floor(paid * per_real) - used)
    from (select coalesce(sum(value), 0) from public.appointments
           where user_id = client.user_id and client_id = client.id and status = 'Realizado' and payment = 'Pago'
             and coalesce(package_id, 'avulso') = 'avulso' and not deleted and not sample) visits (paid),
         (select coalesce(sum(points), 0) from public.loyalty_redemptions
           where user_id = client.user_id and client_id = client.id and status <> 'cancelado') redemptions (used)
$$;

create function public.get_loyalty_points(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select jsonb_build_object(
    'balance', private.points_of(client, per_real),
    'perReal', per_real,
    'rewards', (select coalesce(jsonb_agg(jsonb_build_object('name', name, 'cost', cost)), '[]')
                  from private.rewards(loyalty)),
    'redemptions', (select coalesce(jsonb_agg(jsonb_build_object('reward', reward, 'status', status)), '[]')
                      from (select reward, status from public.loyalty_redemptions
                             where user_id = client.user_id and client_id = client.id
                             order by created_at desc limit 5) latest))
  from private.collector(p_token) client
  join public.profiles using (user_id)
  cross join private.points_per_real(loyalty) per_real
$$;
grant execute on function public.get_loyalty_points to anon, authenticated;

-- Why a client does not get a reward, in a word that the page knows; null when they do.
create function private.redemption_refusal(client public.clients, business public.profiles, cost numeric) returns text
language sql stable set search_path = '' as $$
  select case
    when cost is null then 'recompensa'
    when 5 <= (select count(*) from public.loyalty_redemptions
                where user_id = client.user_id and client_id = client.id
                  and private.local_time(business.timezone, created_at)::date
                      = private.local_time(business.timezone)::date) then 'limite'
    when private.points_of(client, private.points_per_real(business.loyalty)) < cost then 'saldo'
  end
$$;

create function public.redeem_loyalty_points(p_token text, p_reward text) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  client public.clients;
  business public.profiles;
  price numeric;
  refusal text;
begin
  select * into client from private.collector(p_token);
  if not found then return '{"ok": false, "error": "indisponivel"}'; end if;
  select * into business from public.profiles where user_id = client.user_id;
  price := (select cost from private.rewards(business.loyalty) where name = p_reward limit 1);

  -- One request at a time for each client: this one sees what the one before it has spent.
  perform from public.clients where user_id = client.user_id and id = client.id for update;
  -- The answer to this very request may have got lost on its way.
  if exists (select from public.loyalty_redemptions
              where user_id = client.user_id and client_id = client.id and reward = p_reward and status = 'pendente'
                and created_at > now() - interval '2 minutes') then
    return '{"ok": true}';
  end if;

  refusal := private.redemption_refusal(client, business, price);
  if refusal is null then
    insert into public.loyalty_redemptions (user_id, client_id, reward, points)
    values (client.user_id, client.id, p_reward, price);
  end if;
  return jsonb_build_object('ok', refusal is null, 'error', refusal);
end $$;
grant execute on function public.redeem_loyalty_points to anon, authenticated;
