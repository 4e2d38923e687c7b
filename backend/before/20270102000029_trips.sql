-- Kilometres driven for clients or in private, and what one of them costs.
create table public.trips (
  date date not null default current_date,
  origin text,
  destination text,
  km numeric not null default 0,
  odo_start numeric,
  odo_end numeric,
  purpose text,
  scope text not null default 'negocio' check (scope in ('negocio', 'pessoal')),
  cost_per_km numeric not null default 0,
  appointment_id text
);
select private.synced_table('trips');
