import type { SupabaseClient } from '@supabase/supabase-js';

import { messageOf } from '@/lib/data/sync/netError';

export const DELETE_WORD = 'EXCLUIR';

export const deleteConfirmOk = (typed: string): boolean => typed.trim() === DELETE_WORD;

const OFFLINE = 'Não foi possível excluir agora. Confira a internet e tente de novo.';

/** Deletes the account with its rows and files. A refusal leaves everything as it was. */
export async function deleteMyAccount(
  client: SupabaseClient,
  userId: string,
  typed: string,
): Promise<{ error?: string }> {
  if (!deleteConfirmOk(typed)) return { error: 'Digite EXCLUIR para confirmar.' };
  const files = await filesOf(client, userId);
  const { error } = await client.rpc('delete_my_account', { confirm: DELETE_WORD });
  if (error) {
    const isAdmin = messageOf(error).includes('administrador');
    return { error: isAdmin ? 'Esta conta é de administrador e não pode ser excluída pelo app.' : OFFLINE };
  }
  // From here on there is no way back; the login stays good for long enough to clear up. The backend removes each night
  // what stays behind.
  await removeFiles(client, files);
  return {};
}

interface File {
  bucket: string;
  path: string;
}

const BUCKETS = ['photos', 'backups', 'branding'];
/** The most that the storage lists or removes at once. */
const PAGE = 1000;
const TRIES = 3;

const filesOf = async (client: SupabaseClient, userId: string): Promise<File[]> =>
  (await Promise.all(BUCKETS.map((bucket) => filesIn(client, bucket, userId)))).flat();

/** Also those in the folders inside, as far as the storage tells. */
async function filesIn(client: SupabaseClient, bucket: string, folder: string): Promise<File[]> {
  const files: File[] = [];
  for (let offset = 0; ; offset += PAGE) {
    const { data, error } = await client.storage.from(bucket).list(folder, { limit: PAGE, offset });
    if (error) return files;
    for (const { name, id } of data) {
      const path = `${folder}/${name}`;
      if (id) files.push({ bucket, path });
      else files.push(...(await filesIn(client, bucket, path)));
    }
    if (data.length < PAGE) return files;
  }
}

async function removeFiles(client: SupabaseClient, files: File[]): Promise<void> {
  for (const bucket of BUCKETS) {
    const paths = files.filter((file) => file.bucket === bucket).map(({ path }) => path);
    for (let from = 0; from < paths.length; from += PAGE) {
      const some = paths.slice(from, from + PAGE);
      for (let tries = 0; tries < TRIES; tries++) {
        if (!(await client.storage.from(bucket).remove(some)).error) break;
      }
    }
  }
}
