-- What the app does by itself for a person: notices, and rules for new entries.
-- A deletion may arrive before the record itself, so every column is nullable or has a default.

create table public.automation_settings (
  daily_enabled boolean not null default true,
  daily_hour integer not null default 19,
  weekly_enabled boolean not null default true,
  stock_push boolean not null default true,
  birthday_push boolean not null default true,
  return_push boolean not null default true,
  invite_push boolean not null default true,
  prolabore_day integer
);
select private.synced_table('automation_settings');

create table public.auto_rules (
  kind text not null default 'categoria',
  match text,
  category text,
  scope text,
  goal_id text,
  pct numeric,
  enabled boolean not null default true
);
select private.synced_table('auto_rules');
