import type { Handler } from '../_shared/context.ts';

interface File {
  bucket: string;
  name: string;
}

/**
 * Removes the files of accounts that are gone: a phone that deletes its account may lose the connection before it has
 * cleared up. Anybody may call this, since nothing else is touched.
 */
export const handler: Handler = async (_request, { admin }) => {
  const db = admin();
  let removed = 0;
  for (;;) {
    const { data } = await db.rpc('files_of_gone').throwOnError();
    const files = data as File[];
    let now = 0;
    for (const bucket of new Set(files.map((file) => file.bucket))) {
      const names = files.filter((file) => file.bucket === bucket).map(({ name }) => name);
      const { data: gone, error } = await db.storage.from(bucket).remove(names);
      if (error) throw error;
      now += gone.length;
    }
    removed += now;
    // Also when the storage leaves some: the next night tries again.
    if (now === 0) return Response.json({ removed });
  }
};
