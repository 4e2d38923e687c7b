-- Who missed a visit owes the fee for that, which is the visit's value then, or nothing at all. Their page asked for
-- the whole price.
create or replace function private.amount_due(visit public.appointments) returns numeric
language sql immutable set search_path = '' as $$
  select case
    when visit.payment = 'Pago' or (visit.status = 'No-show' and coalesce(visit.noshow_fee, 0) = 0) then 0
    else greatest(0, round(
      coalesce(visit.value, 0) - coalesce(visit.gift_amount, 0)
        - case when visit.deposit_status = 'pago' then coalesce(visit.deposit, 0) else 0 end, 2))
  end
$$;
