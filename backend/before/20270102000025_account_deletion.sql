-- Deletes the caller's account for good: every table's rows go with their user. Files are the app's to remove, by the
-- storage service, which alone removes the bytes too.
create function public.delete_my_account(confirm text) returns void
language plpgsql security definer set search_path = '' set statement_timeout = '60s' as $$
begin
  perform private.require(confirm = 'EXCLUIR', 'falta a confirmação');
  perform private.require(not public.is_admin(), 'conta de administrador');
  delete from auth.users where id = auth.uid();
end $$;
grant execute on function public.delete_my_account to authenticated;
