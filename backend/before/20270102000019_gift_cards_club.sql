-- What clients pay for ahead: gift cards, and the monthly club.

create table public.gift_cards (
  code text not null default '',
  amount numeric not null default 0,
  buyer text,
  recipient text,
  recipient_phone text,
  message text,
  service text,
  sold_at date not null default current_date,
  expires date,
  paid boolean not null default false,
  method text,
  redemptions jsonb not null default '[]'
);
select private.synced_table('gift_cards');

create table public.club_members (
  client_id text not null default '',
  plan_name text not null default '',
  price numeric not null default 0,
  -- Visits included in each month; 0 for no limit.
  sessions integer not null default 0,
  services text,
  bill_day integer not null default 1,
  start_date date not null default current_date,
  status text not null default 'ativo',
  payments jsonb not null default '[]',
  reminders jsonb not null default '[]'
);
select private.synced_table('club_members');
