-- The app has the same rule: what is left of "Pago" in an open record brought nothing, unless the app has opened it itself.
create or replace function private.so_far(parts jsonb) returns numeric
language sql immutable set search_path = '' as $$
  select case
      when bool_or(part ->> 'id' = 'resto') and not bool_or(part ->> 'id' like 'resto %') then 0
      else coalesce(sum((part ->> 'amount')::numeric) filter (where part ->> 'id' <> 'resto'), 0)
    end
    from jsonb_array_elements(case when jsonb_typeof(parts) = 'array' then parts else '[]' end) part
$$;
