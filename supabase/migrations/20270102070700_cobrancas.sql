-- What clients pay for ahead, and the quotes that they accept or refuse by a link.

-- How many sessions of a package are used, its visits say: those "Realizado" with its `package_id`.
create table public.packages (
  client_id text not null default '',
  name text not null default '' constraint longest_name check (length(name) <= 200),
  sessions_total integer not null default 0,
  price numeric not null default 0,
  paid boolean not null default false,
  -- What came in for it, payment by payment: a list of {id, on, amount}.
  parts jsonb,
  expires_on date
);
select private.synced_table('packages');

create table public.club_members (
  client_id text not null default '',
  plan_name text not null default '',
  price numeric not null default 0,
  -- Visits included in each month; 0 for no limit.
  sessions integer not null default 0,
  services text,
  bill_day integer not null default 1,
  start_date date not null default current_date,
  status text not null default 'ativo',
  -- The times in which a member paused: no month falls due in them, also after the membership goes on.
  pauses jsonb not null default '[]',
  payments jsonb not null default '[]',
  reminders jsonb not null default '[]'
);
select private.synced_table('club_members');

create table public.gift_cards (
  code text not null default '' constraint longest_code check (length(code) <= 200),
  amount numeric not null default 0,
  buyer text constraint longest_buyer check (length(buyer) <= 200),
  recipient text constraint longest_recipient check (length(recipient) <= 200),
  recipient_phone text,
  message text constraint longest_message check (length(message) <= 2000),
  service text constraint longest_service check (length(service) <= 200),
  sold_at date not null default current_date,
  expires date,
  paid boolean not null default false,
  method text,
  redemptions jsonb not null default '[]' constraint longest_redemptions check (length(redemptions::text) <= 100000)
);
select private.synced_table('gift_cards');
create index on public.gift_cards (code);

-- The code of a gift card is in its recipient's hands, so that a restored card keeps it. The page shows the card of the
-- account that had the code first, and the next one's when that account is gone.
create table private.gift_codes (
  code text not null,
  user_id uuid not null references auth.users on delete cascade,
  place bigint generated always as identity,
  primary key (code, user_id)
);
create index on private.gift_codes (user_id);

create function private.note_gift_code() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into private.gift_codes (code, user_id) values (new.code, new.user_id) on conflict do nothing;
  return null;
end $$;
create trigger note_gift_code after insert or update of code on public.gift_cards
  for each row when (new.code <> '') execute function private.note_gift_code();

create function private.gift_balance(card public.gift_cards) returns numeric
language sql immutable set search_path = '' as $$
  select greatest(0, round(card.amount - coalesce(sum(private.number(used -> 'amount')), 0), 2))
    from jsonb_path_query(card.redemptions, '$[*]') used
$$;

-- What the page of a gift card shows to whoever has its code.
create function public.get_gift_card(p_code text) returns jsonb
language plpgsql security definer set search_path = '' as $$
begin
  -- The code alone protects the card. There are a million million of them, so only a machine comes near the limit.
  if private.too_many_tries(null, 'gift card', 300) then return null; end if;
  return (
    select jsonb_build_object(
      'professional', private.name_of(business),
      'profession', business.profession,
      'photo', private.picture_address(business.booking_slug, business.photo),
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
     and card.user_id = (select user_id from private.gift_codes where code = card.code order by place limit 1)
     and not exists (select from private.blocked_users where user_id = card.user_id)
   order by card.synced_at desc
   limit 1);
end $$;
grant execute on function public.get_gift_card to anon, authenticated;

-- Quotes, which the client accepts or refuses by a link.
create table public.quotes (
  token text not null default '' constraint longest_token check (length(token) <= 200),
  client_id text,
  client_name text constraint longest_client_name check (length(client_name) <= 200),
  client_phone text,
  title text constraint longest_title check (length(title) <= 200),
  items jsonb not null default '[]' constraint longest_items check (length(items::text) <= 100000),
  discount numeric not null default 0,
  total numeric not null default 0,
  valid_until date,
  notes text constraint longest_notes check (length(notes) <= 2000),
  status text not null default 'enviado',
  responded_at timestamptz,
  response_name text,
  response_message text,
  appointment_id text
);
select private.synced_table('quotes');
-- Not unique: a deletion that arrives before its record has none.
create index on public.quotes (token);
create trigger keep_first_token before insert or update of token on public.quotes
  for each row execute function private.keep_first_token();

-- An answer stays, and so does what it was given for: whoever edits the quote, before or after hearing of it.
create function private.keep_quote_answer() returns trigger language plpgsql set search_path = '' as $$
declare
  sent public.quotes := new;
begin
  if old.responded_at is null then return new; end if;
  new.status := old.status;
  new.responded_at := old.responded_at;
  new.response_name := old.response_name;
  new.response_message := old.response_message;
  new.title := old.title;
  new.items := old.items;
  new.discount := old.discount;
  new.total := old.total;
  new.valid_until := old.valid_until;
  new.notes := old.notes;
  -- Given to somebody else before the answer was heard of: it is still the answer of whom it was sent to.
  if new.token <> old.token then
    new.token := old.token;
    new.client_id := old.client_id;
    new.client_name := old.client_name;
    new.client_phone := old.client_phone;
  end if;
  if new is distinct from sent then
    new.updated_at := new.updated_at + 1; -- so that the sender pulls it
  end if;
  return new;
end $$;
-- Triggers run in the order of their names: an older edit has been refused by then.
create trigger keep_quote_answer before update on public.quotes
  for each row execute function private.keep_quote_answer();

create function private.quote(written text) returns setof public.quotes
language sql stable set search_path = '' as $$
  select q.* from public.quotes q
   where q.token = written and written <> '' and not q.deleted
     and not exists (select from private.blocked_users b where b.user_id = q.user_id)
   order by q.synced_at desc
   limit 1
$$;

-- What a client accepts is what the page has shown: every word of it, not the total alone.
create function private.quote_version(quote public.quotes) returns text
language sql immutable set search_path = '' as $$
  select md5(jsonb_build_array(
    quote.title, quote.items, quote.discount, quote.total, quote.valid_until, quote.notes)::text)
$$;

-- One service, at the price that the booking page asks for it, too.
create function private.is_as_listed(quote public.quotes) returns boolean
language sql stable set search_path = '' as $$
  select exists (
    select from private.services_of(quote.user_id)
     where quote.items -> 1 is null and private.folded(name) = private.folded(quote.items -> 0 ->> 'desc')
       and quote.items -> 0 -> 'qty' = '1' and price = quote.total)
$$;

create function private.shown_quote(quote public.quotes) returns jsonb language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    'photo', private.picture_address(business.booking_slug, business.photo),
    'client_first_name', private.first_name(quote.client_name),
    'title', quote.title,
    'status', quote.status,
    'expired', coalesce(
      quote.status <> 'aceito' and quote.valid_until < private.local_time(business.timezone)::date, false),
    'items', (select coalesce(jsonb_agg(jsonb_build_object(
                       'desc', coalesce(item ->> 'desc', ''),
                       'qty', private.number(item -> 'qty'),
                       'price', private.number(item -> 'price'))), '[]')
                from jsonb_path_query(quote.items, '$[*]') item),
    'discount', quote.discount,
    'total', quote.total,
    'valid_until', quote.valid_until,
    'notes', quote.notes,
    'version', private.quote_version(quote),
    'contact', nullif(business.contact_phone, ''),
    'booking_slug', case when business.booking_enabled and private.is_as_listed(quote) then business.booking_slug end)
  from public.profiles business
  where business.user_id = quote.user_id
$$;

create function public.get_quote(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.shown_quote(quote) from private.quote(p_token) quote
$$;
grant execute on function public.get_quote to anon, authenticated;

create function public.respond_quote(
  p_token text, p_action text, p_name text default null, p_message text default null,
  -- Of what the client has seen on the page.
  p_version text default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  quote public.quotes;
  shown jsonb;
begin
  -- Somebody else may be answering at this very moment, or the professional changing the quote.
  perform from public.quotes where token = p_token for update;
  select * into quote from private.quote(p_token);
  shown := private.shown_quote(quote);
  if shown is null then return null; end if;

  perform private.require(p_action in ('aceito', 'recusado'), 'resposta desconhecida');
  -- Sent again because the answer got lost.
  if quote.status = p_action then return shown; end if;
  perform private.require(quote.status = 'enviado', 'orçamento já respondido');
  perform private.require(not (shown ->> 'expired')::boolean, 'orçamento vencido');
  -- Nobody agrees to what they have not seen: the page shows the new one first.
  if p_version <> shown ->> 'version' then return shown; end if;

  update public.quotes set
    status = p_action,
    responded_at = now(),
    response_name = private.typed(p_name, 80),
    response_message = private.typed(p_message, 300)
  where user_id = quote.user_id and id = quote.id;
  return public.get_quote(p_token);
end $$;
grant execute on function public.respond_quote to anon, authenticated;
