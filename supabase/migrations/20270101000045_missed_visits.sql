-- A missed visit that is charged for has the fee as its value. Its price comes back when the fee is taken away.
alter table public.appointments add column price_before_fee numeric;
