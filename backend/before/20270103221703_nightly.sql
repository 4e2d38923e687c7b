-- What is tidied up every night: hosted by schedule, on a machine of one's own by a timer of the server.

-- Also those that are deleted past the app.
create function private.note_deleted() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  insert into private.deleted_accounts (id) values (old.id) on conflict do nothing;
  return old;
end $$;
create trigger note_deleted before delete on auth.users
  for each row execute function private.note_deleted();

-- Files in the folders of accounts that are gone, for the function `clean-up`: only the storage service removes bytes.
create function public.files_of_gone() returns table (bucket text, name text)
language sql stable security definer set search_path = '' as $$
  select bucket_id, name
    from storage.objects
   where bucket_id in ('photos', 'backups', 'branding')
     and (storage.foldername(name))[1] in (select id::text from private.deleted_accounts)
   limit 1000
$$;
grant execute on function public.files_of_gone to service_role;

create function private.nightly() returns void language plpgsql set search_path = '' as $$
begin
  -- The console shows 30 days of these.
  delete from private.screen_days where day < current_date - 60;
  delete from private.active_days where day < current_date - 60;
  delete from private.resting_slugs where since < now() - interval '1 year';
  delete from private.mails_of_gone where day < current_date - 1;
  if to_regnamespace('net') is not null and to_regnamespace('vault') is not null then
    execute $sql$
      select net.http_post(url := decrypted_secret || '/functions/v1/clean-up')
        from vault.decrypted_secrets where name = 'backend_url'
    $sql$;
  end if;
end $$;

do $$ begin
  if exists (select from pg_available_extensions where name = 'pg_cron')
    and exists (select from pg_available_extensions where name = 'pg_net') then
    create extension if not exists pg_cron with schema pg_catalog;
    create extension if not exists pg_net;
    -- Three in the morning in Brasília.
    perform cron.schedule('nightly', '0 6 * * *', 'select private.nightly()');
  end if;
end $$;
