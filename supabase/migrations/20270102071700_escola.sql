-- The money school: what each person has done in it, and the country's rates that its lessons speak of.

create table public.edu_progress (
  -- When each lesson was finished first, by its id.
  done jsonb not null default '{}',
  quizzes jsonb not null default '{}',
  pct numeric,
  last_summary_month text
);
select private.synced_table('edu_progress');

-- The last answer of the central bank: one row, which only the function `edu-rates` reads and writes.
create table public.edu_rates (
  id boolean primary key default true check (id),
  selic numeric not null,
  cdi numeric,
  ipca numeric,
  tr numeric,
  date date not null,
  asked_at timestamptz not null default now()
);
alter table public.edu_rates enable row level security;
grant select, insert, update on public.edu_rates to service_role;

-- Until the bank has answered once. Its TR of that day isn't known here.
insert into public.edu_rates (selic, cdi, ipca, date, asked_at)
values (15, 14.9, 4.68, '2025-11-11', '2025-11-11');
