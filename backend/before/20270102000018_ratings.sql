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

grant execute on function public.get_rating, public.rate_booking to anon, authenticated;
