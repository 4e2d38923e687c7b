-- Quotes, which the client accepts or refuses by a link.

create table public.quotes (
  token text not null default '',
  client_id text,
  client_name text,
  client_phone text,
  title text,
  items jsonb not null default '[]',
  discount numeric not null default 0,
  total numeric not null default 0,
  valid_until date,
  notes text,
  status text not null default 'enviado',
  responded_at timestamptz,
  response_name text,
  response_message text,
  appointment_id text
);
select private.synced_table('quotes');
-- Not unique: a backup restored into another account brings the same tokens along.
create index on public.quotes (token);

-- An edit begun before the answer came takes back neither the answer nor the price that it was given for.
create function private.keep_quote_answer() returns trigger language plpgsql set search_path = '' as $$
begin
  if old.responded_at is not null and new.responded_at is null then
    new.status := old.status;
    new.responded_at := old.responded_at;
    new.response_name := old.response_name;
    new.response_message := old.response_message;
    new.items := old.items;
    new.discount := old.discount;
    new.total := old.total;
    new.updated_at := new.updated_at + 1; -- so that the sender pulls it
  end if;
  return new;
end $$;
-- Triggers run in the order of their names: an older edit has been refused by then.
create trigger keep_quote_answer before update on public.quotes
  for each row execute function private.keep_quote_answer();

-- As people address each other: Ana, but Dona Ana.
create function private.first_name(name text) returns text language sql immutable set search_path = '' as $$
  select substring(trim(name) from '(?i)^(?:(?:seu|dona|sra?|dra?|profa?|tia|tio)\.?\s+)?\S+')
$$;

create function private.quote(written text) returns setof public.quotes
language sql stable set search_path = '' as $$
  select q.* from public.quotes q
   where q.token = written and written <> '' and not q.deleted
     and not exists (select from private.blocked_users b where b.user_id = q.user_id)
   order by q.synced_at desc
   limit 1
$$;

create function private.shown_quote(quote public.quotes) returns jsonb
language sql stable set search_path = '' as $$
  select jsonb_build_object(
    'professional', private.name_of(business),
    'profession', business.profession,
    'photo', business.photo,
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
    'contact', nullif(business.contact_phone, ''),
    'booking_slug', case when business.booking_enabled then business.booking_slug end)
  from public.profiles business
  where business.user_id = quote.user_id
$$;

create function public.get_quote(p_token text) returns jsonb
language sql stable security definer set search_path = '' as $$
  select private.shown_quote(quote) from private.quote(p_token) quote
$$;

create function public.respond_quote(
  p_token text, p_action text, p_name text default null, p_message text default null,
  -- What the client has seen on the page.
  p_total numeric default null
) returns jsonb
language plpgsql security definer set search_path = '' as $$
declare
  quote public.quotes;
  shown jsonb;
begin
  -- Somebody else may be answering at this very moment, or the professional changing the price.
  perform from public.quotes where token = p_token for update;
  select * into quote from private.quote(p_token);
  shown := private.shown_quote(quote);
  if shown is null then return null; end if;

  perform private.require(p_action in ('aceito', 'recusado'), 'resposta desconhecida');
  perform private.require(quote.status = 'enviado', 'orçamento já respondido');
  perform private.require(not (shown ->> 'expired')::boolean, 'orçamento vencido');
  -- Nobody agrees to a price that they have not seen: the page shows the new one first.
  if p_total <> quote.total then return shown; end if;

  update public.quotes set
    status = p_action,
    responded_at = now(),
    response_name = private.typed(p_name, 80),
    response_message = private.typed(p_message, 300)
  where user_id = quote.user_id and id = quote.id;
  return public.get_quote(p_token);
end $$;

grant execute on function public.get_quote, public.respond_quote to anon, authenticated;
