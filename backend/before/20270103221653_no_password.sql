-- The service writes the old metadata back once it has confirmed an address. So whether there is a password goes by the
-- password itself, with each change: an account without one is not asked for it.
create or replace function private.forget_first_password() returns trigger
language plpgsql set search_path = '' as $$
begin
  new.encrypted_password := '';
  return new;
end $$;

create function private.note_no_password() returns trigger language plpgsql set search_path = '' as $$
begin
  new.raw_user_meta_data := new.raw_user_meta_data || '{"has_password": false}';
  return new;
end $$;
-- Triggers run in the order of their names: the password has been forgotten by then.
create trigger note_no_password before update on auth.users for each row
  when (coalesce(new.encrypted_password, '') = '' and new.raw_user_meta_data -> 'has_password' = 'true')
  execute function private.note_no_password();
update auth.users set raw_user_meta_data = raw_user_meta_data
 where coalesce(encrypted_password, '') = '' and raw_user_meta_data -> 'has_password' = 'true';
