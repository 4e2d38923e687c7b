-- What a client accepts is what the page has shown: every word of it, not the total alone.

create function private.quote_version(quote public.quotes) returns text
language sql immutable set search_path = '' as $$
  select md5(jsonb_build_array(
    quote.title, quote.items, quote.discount, quote.total, quote.valid_until, quote.notes)::text)
$$;

create or replace function private.shown_quote(quote public.quotes) returns jsonb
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
    'version', private.quote_version(quote),
    'contact', nullif(business.contact_phone, ''),
    'booking_slug', case when business.booking_enabled then business.booking_slug end)
  from public.profiles business
  where business.user_id = quote.user_id
$$;

drop function public.respond_quote;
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

-- An answer stays, and so does what it was given for: whoever edits the quote, before or after hearing of it.
create or replace function private.keep_quote_answer() returns trigger
language plpgsql set search_path = '' as $$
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
  if new is distinct from sent then
    new.updated_at := new.updated_at + 1; -- so that the sender pulls it
  end if;
  return new;
end $$;
