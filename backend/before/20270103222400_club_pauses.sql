-- The times in which a member paused: no month falls due in them, also after the membership goes on.
alter table public.club_members add column pauses jsonb not null default '[]';
