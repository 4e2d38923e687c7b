-- Nobody offers more services, or has more people who can be booked, than these. A device may have sent thousands, and
-- the directory goes through those of every business.
create or replace function private.services_of(owner uuid)
returns table (id text, name text, price numeric, minutes integer)
language sql stable set search_path = '' as $$
  select id, name, coalesce(price, 0), case when duration_min > 0 then duration_min else 60 end
    from public.services
   where user_id = owner and not deleted and not starts_with(id, 'demo-')
   order by position, id limit 300
$$;

create or replace function private.team_of(owner uuid) returns table (id text, name text)
language sql stable set search_path = '' as $$
  select id, name
    from public.team_members
   where user_id = owner and active and online and not deleted and not starts_with(id, 'demo-')
   order by name, id limit 200
$$;

-- The first ones are found without a look at the others.
create index on public.services (user_id, position, id) where not deleted and not starts_with(id, 'demo-');
create index on public.team_members (user_id, name, id)
  where active and online and not deleted and not starts_with(id, 'demo-');
create index on public.class_groups (user_id, created_at, id) where online and not deleted;
