-- Accounts and sign-in. What the hosted service has too bears its names, so that migrations may read it.

create table if not exists auth.users (
  id uuid primary key default gen_random_uuid(),
  email text unique,
  phone text unique,
  encrypted_password text,
  email_confirmed_at timestamptz,
  phone_confirmed_at timestamptz,
  confirmed_at timestamptz generated always as (least(email_confirmed_at, phone_confirmed_at)) stored,
  last_sign_in_at timestamptz,
  raw_app_meta_data jsonb not null default '{}',
  raw_user_meta_data jsonb not null default '{}',
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);

create table if not exists auth.sessions (
  id uuid primary key,
  user_id uuid not null references auth.users on delete cascade,
  method text not null,
  created_at timestamptz not null default now()
);
create index if not exists sessions_user_id_idx on auth.sessions (user_id);

create table if not exists auth.refresh_tokens (
  -- Later ones have higher numbers.
  id bigint generated always as identity,
  token_hash text primary key,
  session_id uuid not null references auth.sessions on delete cascade,
  used_at timestamptz,
  -- It seems never to have arrived, and another was given in its place.
  replaced boolean not null default false
);
create index if not exists refresh_tokens_session_id_idx on auth.refresh_tokens (session_id);

-- The newest code for each purpose; an older one no longer counts.
create table if not exists auth.codes (
  user_id uuid not null references auth.users on delete cascade,
  purpose text not null,
  code_hash text not null,
  link_hash text not null unique,
  tries int not null default 0,
  expires_at timestamptz not null,
  primary key (user_id, purpose)
);

-- The mailbox of this machine: nothing leaves it.
create table if not exists auth.mails (
  id bigint generated always as identity primary key,
  recipient text not null,
  subject text not null,
  body text not null,
  code text,
  link text,
  sent_at timestamptz not null default now()
);
alter table auth.mails add column if not exists sender text, add column if not exists reply_to text;
create index if not exists mails_recipient_idx on auth.mails (recipient, sent_at);
