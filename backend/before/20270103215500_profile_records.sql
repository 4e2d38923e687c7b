-- The business, each of its services and each of its texts are records like all others, so that two phones can change
-- them at once. Apps from before this still write all three as one.

alter table public.profiles
  add column id text not null default 'profile' check (id = 'profile'),
  add column created_at bigint not null default extract(epoch from now()) * 1000,
  add column deleted boolean not null default false,
  drop constraint profiles_pkey,
  add primary key (user_id, id);

alter table public.message_templates rename to earlier_templates;
create table public.message_templates (key text not null, body text not null default '');
select private.synced_table('message_templates');
insert into public.message_templates (user_id, id, key, body, updated_at)
  select user_id, key, key, body, updated_at from public.earlier_templates;
drop table public.earlier_templates;

-- A text is known by its key, which earlier apps give alone.
create function private.key_is_id() returns trigger language plpgsql set search_path = '' as $$
begin
  new.id := coalesce(new.id, new.key);
  new.key := new.id;
  return new;
end $$;
create trigger key_is_id before insert on public.message_templates
  for each row execute function private.key_is_id();

-- Earlier apps write all texts with each change, and delete every service that is not in their own list. Whoever names
-- no version to build on adds what is missing and changes nothing. (With one, its place holds another stamp by now.)
create function private.pass_over() returns trigger language plpgsql set search_path = '' as $$
begin
  return null;
end $$;
create trigger base_needed before update on public.services
  for each row when (new.synced_at = old.synced_at) execute function private.pass_over();
create trigger base_needed before update on public.message_templates
  for each row when (new.synced_at = old.synced_at) execute function private.pass_over();

-- A profile that a function makes is older than any that a device has. It begins at 1: no version has the time 0.
create or replace function public.ensure_booking_slug() returns text
language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
  slug text;
  wanted text;
begin
  insert into public.profiles (user_id, updated_at) values (me, 1) on conflict do nothing;
  select booking_slug, private.slug_of(name) into slug, wanted from public.profiles where user_id = me for update;
  while slug is null loop
    begin
      update public.profiles set booking_slug = wanted where user_id = me returning booking_slug into slug;
    exception when unique_violation then
      -- Longer each time, so that there is always one left.
      wanted := wanted || '-' || floor(random() * 9000 + 1000);
    end;
  end loop;
  return slug;
end $$;

create or replace function public.ensure_calendar_token(p_rotate boolean default false) returns text
language plpgsql security definer set search_path = '' as $$
declare
  me uuid := private.active_user();
begin
  insert into public.profiles (user_id, updated_at) values (me, 1) on conflict do nothing;
  update public.profiles set calendar_token = private.new_token()
   where user_id = me and (p_rotate or calendar_token is null);
  return (select calendar_token from public.profiles where user_id = me);
end $$;
