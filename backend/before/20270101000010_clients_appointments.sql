-- The professional's clients and agenda. Devices write them through the API; clients answer by public procedures.
-- A device leaves out the columns that it did not change, so every column is nullable or has a default.

create table public.clients (
  name text not null default '',
  phone text not null default '',
  service text,
  avg_value numeric,
  frequency_days integer,
  notes text,
  sample boolean not null default false,
  birthday text,
  email text,
  source text,
  intake jsonb,
  loyalty_redeemed integer not null default 0,
  referral_code text,
  referred_by text,
  referral_rewards jsonb not null default '[]',
  deposit_waived boolean not null default false,
  email_opt_out boolean not null default false,
  form_answers jsonb not null default '[]',
  special_dates jsonb not null default '[]',
  return_contacted_at bigint,
  return_snooze_until date,
  return_log jsonb not null default '[]',
  invite_log jsonb not null default '[]'
);
select private.synced_table('clients');

create table public.appointments (
  -- No foreign key: an appointment may arrive before its client, and outlives it.
  client_id text not null default '',
  date date,
  time text not null default '',
  service text,
  value numeric,
  status text not null default 'Agendado',
  payment text not null default 'Pendente',
  sample boolean not null default false,
  duration_min integer not null default 60,
  source text not null default 'app',
  pending_approval boolean not null default false,
  -- Confirmed without anybody having looked at it.
  auto_confirmed boolean not null default false,
  -- The name as the client typed it. The pages greet with it: the name that a phone number has in the professional's
  -- list is not told to whoever types that number.
  booked_as text,
  -- Whoever has it may answer for the client: 24 characters that nobody guesses and that need no escape in a link.
  confirm_token text not null unique
    default translate(encode(extensions.gen_random_bytes(18), 'base64'), '+/', '-_'),
  client_response text,
  client_message text,
  responded_at timestamptz,
  client_note text,
  accepted_policy_at timestamptz,
  package_id text,
  coupon text,
  discount numeric not null default 0,
  member_id text,
  noshow_fee numeric,
  -- A missed visit that is charged for has the fee as its value. Its price comes back when the fee is taken away.
  price_before_fee numeric,
  deposit numeric,
  deposit_status text,
  deposit_reported_at timestamptz,
  gift_card_id text,
  gift_amount numeric,
  club_member_id text,
  video_url text,
  checked_in_at timestamptz,
  started_at bigint,
  rating integer,
  rating_comment text,
  rated_at timestamptz,
  nps integer,
  survey_answer text,
  rating_public boolean not null default false,
  rating_hidden boolean not null default false
);
select private.synced_table('appointments');
