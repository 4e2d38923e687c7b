/*
 * Lists one folder of a bucket by cutting flat object names at the first slash after the folder's
 * prefix.
 */
import type { Run } from './objects';

interface Listing {
  prefix?: string;
  limit?: number;
  offset?: number;
  sortBy?: { column?: string; order?: string };
}

/** What lies directly in a folder, as far as the caller may see it; folders inside it have no id. */
export function listFolder(run: Run, bucket: string, asked: Listing) {
  // `/a/b/` becomes `a/b`; the query adds one slash back, so that folder `a` doesn't match `ab/x`.
  const folder = asked.prefix?.replace(/^\/+|\/+$/g, '');
  // Column and order enter the SQL as text, not as parameters, so anything but these fixed words
  // falls back to name and asc.
  const column = ['created_at', 'updated_at'].find((name) => name === asked.sortBy?.column) ?? 'name';
  const order = asked.sortBy?.order === 'desc' ? 'desc' : 'asc';
  // The union drops duplicates: `a/x` and `a/y` show as one folder `a`.
  return run((tx) =>
    tx.query(
      `with inside as (
         select substr(name, length($2) + 1) as rest, objects.*
         from storage.objects where bucket_id = $1 and starts_with(name, $2)
       )
       select rest as name, id, metadata, created_at, updated_at from inside where rest not like '%/%'
       union
       select split_part(rest, '/', 1), null, null, null, null from inside where rest like '%/%'
       order by ${column} ${order} limit $3 offset $4`,
      [bucket, folder ? `${folder}/` : '', asked.limit ?? 100, asked.offset ?? 0],
    ),
  );
}
