-- Every text of a business that others read has a longest length: what its clients' pages, the directory and the console
-- go through must stay small, whoever wrote it. Fields of the app take as much: see `lib/form/longest.ts`.

-- Those that are too long by now are cut, and their devices hear of it.
create function private.longest(name text, most integer, columns text) returns void
language plpgsql set search_path = '' as $$
declare
  written text;
  -- A change that names no version is passed over in some tables.
  stamp text := case when exists (select from information_schema.columns
                                   where table_schema = 'public' and table_name = name and column_name = 'synced_at')
                     then ', synced_at = synced_at + 1' else '' end;
begin
  foreach written in array string_to_array(columns, ' ') loop
    execute format('update public.%1$I set %2$I = left(%2$I, %3$s) %4$s where length(%2$I) > %3$s',
      name, written, most, stamp);
    execute format('alter table public.%1$I add constraint %2$I check (length(%3$I) <= %4$s)',
      name, 'longest_' || written, written, most);
  end loop;
end $$;

-- The same for lists and settings. One that is too long can't be cut; it waits for its next change.
create function private.longest_json(name text, most integer, columns text) returns void
language plpgsql set search_path = '' as $$
declare
  written text;
begin
  foreach written in array string_to_array(columns, ' ') loop
    execute format('alter table public.%1$I add constraint %2$I check (length(%3$I::text) <= %4$s) not valid',
      name, 'longest_' || written, written, most);
  end loop;
end $$;

-- One line.
select private.longest(name, 200, columns) from (values
  ('appointments', 'time booked_as status source'),
  ('class_bookings', 'name phone'),
  ('class_groups', 'name time'),
  ('clients', 'phone'),
  ('gift_cards', 'code buyer recipient service'),
  ('intake_requests', 'title'),
  ('packages', 'name'),
  ('products', 'name category unit'),
  ('profiles', 'name profession city instagram address timezone contact_phone pix_key pix_name pix_city brand_color'),
  ('quotes', 'token client_name title'),
  ('services', 'name'),
  ('team_members', 'name'),
  ('walkins', 'token name phone service')
) one_line (name, columns);

-- Several lines, and addresses of other pages.
select private.longest(name, 2000, columns) from (values
  ('appointments', 'service rating_comment video_url client_note client_message'),
  -- Out of an address book anything may come, and a visit may be for many services.
  ('clients', 'name service'),
  ('gift_cards', 'message'),
  ('profiles', 'bio cancel_policy google_review_url'),
  ('quotes', 'notes')
) several_lines (name, columns);

-- Pictures, inside their record.
select private.longest('profiles', 1000000, 'photo');
select private.longest('products', 1000000, 'photo');

select private.longest_json(name, 100000, columns) from (values
  ('class_groups', 'days members'),
  ('gift_cards', 'redemptions'),
  ('intake_requests', 'questions'),
  ('profiles', 'working_hours time_off rotation survey loyalty coupons referral page_style vitrine'),
  ('quotes', 'items')
) lists (name, columns);
select private.longest_json('accountant_shares', 1000000, 'data');

drop function private.longest, private.longest_json;
