-- A client who has bought sessions ahead, or is in the club, was asked to pay for each booked visit again.

/*
 * Whether a package or the club pays for a visit: it does already, or will once all that the client has booked is done,
 * each visit on its own day. The app has the same rule; both are held to the same cases.
 */
create function private.is_paid_ahead(visit public.appointments) returns boolean
language plpgsql stable set search_path = '' as $$
declare
  zone text := (select timezone from public.profiles where user_id = visit.user_id);
  member public.club_members;
  booked public.appointments;
  sold public.packages;
  month text;
  -- How many visits each month of the club, and each package, has taken so far.
  taken jsonb := '{}';
  is_covered boolean;
begin
  if visit.status not in ('Agendado', 'Confirmado') then
    return nullif(nullif(visit.package_id, ''), 'avulso') is not null
        or nullif(nullif(visit.club_member_id, ''), 'avulso') is not null;
  end if;
  select * into member from public.club_members
   where user_id = visit.user_id and client_id = visit.client_id and status = 'ativo' and not deleted
   order by created_at, id collate "C" limit 1;

  for booked in
    select * from public.appointments
     where user_id = visit.user_id and client_id = visit.client_id and status in ('Agendado', 'Confirmado')
       and coalesce(package_id, '') = '' and coalesce(club_member_id, '') = '' and coalesce(gift_card_id, '') = ''
       and not deleted and not sample
     order by date, time, id collate "C"
  loop
    month := to_char(booked.date, 'YYYY-MM');
    is_covered := member.id is not null and booked.payment = 'Pendente' and booked.date >= member.start_date
      and (member.sessions = 0 or member.sessions > coalesce((taken ->> month)::integer, 0) + (
        select count(*) from public.appointments done
         where done.user_id = visit.user_id and done.club_member_id = member.id and done.status = 'Realizado'
           and to_char(done.date, 'YYYY-MM') = month and not done.deleted));
    if is_covered then
      taken := taken || jsonb_build_object(month, coalesce((taken ->> month)::integer, 0) + 1);
    else
      select * into sold from public.packages package
       where package.user_id = visit.user_id and package.client_id = visit.client_id and not package.deleted
         and (package.expires_on is null or package.expires_on >= booked.date)
         and package.sessions_total > coalesce((taken ->> package.id)::integer, 0) + (
           select count(*) from public.appointments done
            where done.user_id = visit.user_id and done.package_id = package.id and done.status = 'Realizado'
              and not done.deleted)
       order by package.created_at, package.id collate "C" limit 1;
      is_covered := sold.id is not null
        and (to_timestamp(sold.created_at / 1000.0) at time zone zone)::date <= booked.date;
      if is_covered then
        taken := taken || jsonb_build_object(sold.id, coalesce((taken ->> sold.id)::integer, 0) + 1);
      end if;
    end if;
    if booked.id = visit.id then return is_covered; end if;
  end loop;
  return false;
end $$;

create or replace function private.amount_due(visit public.appointments) returns numeric
language sql stable set search_path = '' as $$
  select case
    when visit.payment = 'Pago' or (visit.status = 'No-show' and coalesce(visit.noshow_fee, 0) = 0)
      or private.is_paid_ahead(visit) then 0
    else greatest(0, round(
      coalesce(visit.value, 0) - coalesce(visit.gift_amount, 0)
        - case when visit.deposit_status = 'pago' then coalesce(visit.deposit, 0) else 0 end, 2))
  end
$$;

-- A visit that is charged by itself, although its client had bought ahead, earns points like any other.
create or replace function private.points_of(client public.clients, per_real numeric) returns numeric
language sql stable set search_path = '' as $$
  select greatest(0, floor(paid * per_real) - used)
    from (select coalesce(sum(value), 0) from public.appointments
           where user_id = client.user_id and client_id = client.id and status = 'Realizado' and payment = 'Pago'
             and coalesce(package_id, 'avulso') = 'avulso' and not deleted and not sample) visits (paid),
         (select coalesce(sum(points), 0) from public.loyalty_redemptions
           where user_id = client.user_id and client_id = client.id and status <> 'cancelado') redemptions (used)
$$;
