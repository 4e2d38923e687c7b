-- Files: attachments and the profile photo, cloud backups, and the pictures of the public pages.

insert into storage.buckets (id, name, public, file_size_limit, allowed_mime_types)
values
  ('photos', 'photos', false, 10485760, null),
  ('backups', 'backups', false, 52428800, array['application/json']),
  ('branding', 'branding', true, 10485760, array['image/jpeg', 'image/png', 'image/webp'])
on conflict (id) do update set
  public = excluded.public,
  file_size_limit = excluded.file_size_limit,
  allowed_mime_types = excluded.allowed_mime_types;

-- A public bucket needs no policy for its readers: their addresses go past the policies, and nobody can list it.
create policy "Own folder" on storage.objects for all to authenticated
  using (
    bucket_id in ('photos', 'backups', 'branding')
    and (storage.foldername(name))[1] = (select private.active_user())::text
  );
