-- Which accounts were deleted, so that their people's other devices can tell them, and let go of the copy that they
-- have. An account that merely isn't there may only be missing in a backend that was restored.
create table private.deleted_accounts (id uuid primary key, at timestamptz not null default now());

create or replace function public.delete_my_account(confirm text) returns void
language plpgsql security definer set search_path = '' set statement_timeout = '60s' as $$
begin
  perform private.require(confirm = 'EXCLUIR', 'falta a confirmação');
  perform private.require(not public.is_admin(), 'conta de administrador');
  insert into private.deleted_accounts (id) values (auth.uid()) on conflict do nothing;
  delete from auth.users where id = auth.uid();
end $$;

-- By then nobody can be signed in any more. Ids of accounts are too long to be guessed.
create function public.is_account_deleted(p_user uuid) returns boolean
language sql stable security definer set search_path = '' as $$
  select exists (select from private.deleted_accounts where id = p_user)
$$;
grant execute on function public.is_account_deleted to anon, authenticated;
