-- What one device writes among the usage events breaks the console for nobody.

-- Devices send late what they noted without a network, and some have a wrong clock. A time that is ahead by more than a
-- day, or older than what is kept, is moved to the nearest that can be.
create function private.time_event() returns trigger language plpgsql set search_path = '' as $$
begin
  new.at := least(greatest(new.at, now() - interval '13 months'), now() + interval '1 day');
  return new;
end $$;
create trigger time_event before insert on public.app_events
  for each row execute function private.time_event();
delete from public.app_events where at > now() + interval '1 day' or at = '-infinity';

drop policy own_events on public.app_events;
create policy own_events on public.app_events for insert to authenticated
  with check (user_id = (select private.active_user()));
