-- Anybody can sign up with somebody else's address, and the service keeps the password that came first. The owner who
-- then confirms the address, perhaps by a touch on the mailed link, would share the account with that stranger. So a
-- password from before the confirmation ends with it; the app sets the one typed on the device that confirmed.
create function private.forget_first_password() returns trigger language plpgsql set search_path = '' as $$
begin
  new.encrypted_password := '';
  new.raw_user_meta_data := coalesce(new.raw_user_meta_data, '{}') || '{"has_password": false}';
  return new;
end $$;

create trigger forget_first_password before update on auth.users for each row
  when (old.email_confirmed_at is null and old.phone_confirmed_at is null
        and (new.email_confirmed_at is not null or new.phone_confirmed_at is not null))
  execute function private.forget_first_password();
