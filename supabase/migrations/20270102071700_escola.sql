-- The money school: what each person has done in it, and the country's rates that its lessons speak of.

create table public.edu_progress (
  user_id uuid primary key default auth.uid() references auth.users on delete cascade,
  -- When each lesson was finished first, by its id.
  done jsonb not null default '{}',
  pct numeric,
  updated_at bigint not null,
  synced_at bigint not null default 0,
  versions bigint[] not null default '{}',
  quizzes jsonb not null default '{}',
  last_summary_month text
);
create trigger keep_newer before insert or update on public.edu_progress
  for each row execute function private.keep_newer();
select private.limit_rows('edu_progress');

alter table public.edu_progress enable row level security;
create policy own_rows on public.edu_progress to authenticated
  using (user_id = (select private.active_user()));
grant select, insert, update on public.edu_progress to authenticated;
alter publication supabase_realtime add table public.edu_progress;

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
