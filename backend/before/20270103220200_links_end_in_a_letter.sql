-- Phones leave a final "-" out of a link when text follows.
create or replace function private.new_token() returns text language sql volatile set search_path = '' as $$
  select regexp_replace(translate(encode(extensions.gen_random_bytes(18), 'base64'), '+/', '-_'), '-$', 'x')
$$;
alter table public.appointments alter column confirm_token set default private.new_token();
