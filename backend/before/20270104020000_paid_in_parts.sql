-- What came in for something sold, payment by payment: a list of {id, on, amount}.
alter table public.appointments add column parts jsonb;
alter table public.sales add column parts jsonb;
alter table public.packages add column parts jsonb;

-- The app has the same rule: a rest ("resto") that stands beside "Pendente" says that nothing came.
create function private.so_far(parts jsonb) returns numeric
language sql immutable set search_path = '' as $$
  select case when bool_or(part ->> 'id' = 'resto') then 0 else coalesce(sum((part ->> 'amount')::numeric), 0) end
    from jsonb_array_elements(case when jsonb_typeof(parts) = 'array' then parts else '[]' end) part
$$;

create or replace function private.amount_due(visit public.appointments) returns numeric
language sql stable set search_path = '' as $$
  select case
    when visit.payment = 'Pago' or (visit.status = 'No-show' and coalesce(visit.noshow_fee, 0) = 0)
      or private.is_paid_ahead(visit) then 0
    else greatest(0, round(
      coalesce(visit.value, 0) - coalesce(visit.gift_amount, 0)
        - case when visit.deposit_status = 'pago' then coalesce(visit.deposit, 0) else 0 end
        - private.so_far(visit.parts), 2))
  end
$$;
