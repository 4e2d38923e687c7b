-- Accounts: who is blocked, who runs the service, who is gone.

create table private.blocked_users (
  user_id uuid primary key references auth.users on delete cascade,
  since timestamptz not null default now()
);

-- Who asks, as the row policies need it: a blocked account is nobody, so that it sees and writes nothing.
create function private.active_user() returns uuid language sql stable security definer set search_path = '' as $$
  select auth.uid() where not exists (select from private.blocked_users where user_id = auth.uid())
$$;
grant execute on function private.active_user to authenticated;

-- Each app asks this about its own user, and signs a blocked one out.
create function public.am_i_blocked() returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.blocked_users where user_id = auth.uid())
$$;
grant execute on function public.am_i_blocked to authenticated;

-- Server functions act above the row policies, and have to ask.
create function public.is_blocked(p_user uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.blocked_users where user_id = p_user)
$$;

-- Who runs the service. The first one is entered by hand.
create table private.admins (
  user_id uuid primary key references auth.users on delete cascade
);

-- A blocked account runs nothing.
create function public.is_admin() returns boolean language sql stable security definer set search_path = '' as $$
  select exists (select from private.admins where user_id = private.active_user())
$$;
grant execute on function public.is_admin to authenticated;

-- Which accounts were deleted, so that their people's other devices can tell them, and let go of the copy that they
-- have. An account that merely isn't there may only be missing in a backend that was restored.
create table private.deleted_accounts (id uuid primary key, at timestamptz not null default now());

-- Also those that are deleted past the app.
create function private.note_deleted() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into private.deleted_accounts (id) values (old.id) on conflict do nothing;
  return old;
end $$;
create trigger note_deleted before delete on auth.users
  for each row execute function private.note_deleted();

-- Deletes the caller's account for good: every table's rows go with their user. Files are the app's to remove, by the
-- storage service, which alone removes the bytes too.
create function public.delete_my_account(confirm text) returns void
language plpgsql security definer set search_path = '' set statement_timeout = '60s' as $$
begin
  perform private.require(confirm = 'EXCLUIR', 'falta a confirmação');
  perform private.require(not public.is_admin(), 'conta de administrador');
  insert into private.deleted_accounts (id) values (auth.uid()) on conflict do nothing;
  delete from auth.users where id = auth.uid();
end $$;
grant execute on function public.delete_my_account to authenticated;

-- By then nobody can be signed in any more. Ids of accounts are too long to be guessed.
create function public.is_account_deleted(p_user uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.deleted_accounts where id = p_user)
$$;
grant execute on function public.is_account_deleted to anon, authenticated;

-- Anybody can sign up with somebody else's address, and the service keeps the password that came first. The owner who
-- then confirms the address, perhaps by a touch on the mailed link, would share the account with that stranger. So a
-- password from before the confirmation ends with it; the app sets the one typed on the device that confirmed.
create function private.forget_first_password() returns trigger language plpgsql set search_path = '' as $$
begin
  new.encrypted_password := '';
  return new;
end $$;
create trigger forget_first_password before update on auth.users for each row
  when (old.email_confirmed_at is null and old.phone_confirmed_at is null
        and (new.email_confirmed_at is not null or new.phone_confirmed_at is not null))
  execute function private.forget_first_password();

-- The service writes the old metadata back once it has confirmed an address. So whether there is a password goes by the
-- password itself, with each change: an account without one is not asked for it.
create function private.note_no_password() returns trigger language plpgsql set search_path = '' as $$
begin
  new.raw_user_meta_data := new.raw_user_meta_data || '{"has_password": false}';
  return new;
end $$;
-- Triggers run in the order of their names: the password has been forgotten by then.
create trigger note_no_password before update on auth.users for each row
  when (coalesce(new.encrypted_password, '') = '' and new.raw_user_meta_data -> 'has_password' = 'true')
  execute function private.note_no_password();

-- Anybody can ask for a code with an address that isn't theirs and send along whatever they like. It stays in the account
-- and travels in each of its tokens, until no request of the owner's gets through any more.
create function private.forget_long_data() returns trigger language plpgsql set search_path = '' as $$
begin
  new.raw_user_meta_data := '{}';
  return new;
end $$;
create trigger forget_long_data before insert or update on auth.users for each row
  when (length(new.raw_user_meta_data::text) > 2000)
  execute function private.forget_long_data();
