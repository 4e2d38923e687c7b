import type { SupabaseClient } from '@supabase/supabase-js';

import { bytesOf } from '@/lib/data/bytesOf';
import { isOutOfReach } from '@/lib/data/sync/sendRows';

import { EXTENSIONS, extOf, MAX_ATTACHMENT_BYTES } from './attachments';
import { fromDataUri, toDataUri } from './dataUri';
import type { MediaItem } from './records';

/** The contents of attachments in the bucket `photos`. All fail by throwing when the backend is out of reach. */

const BUCKET = 'photos';

/** Gives the path at which it lies, or the reason why the backend does not take it. */
export async function upload(
  client: SupabaseClient,
  userId: string,
  id: string,
  data: string,
): Promise<string | Error> {
  const { bytes, type } = fromDataUri(data);
  if (bytes.length > MAX_ATTACHMENT_BYTES) return new Error('Anexo maior que 10 MB não sincroniza.');
  const path = `${userId}/${id}.${extOf(type)}`;
  const { error } = await client.storage
    .from(BUCKET)
    .upload(path, bytes, { contentType: type, upsert: true });
  if (error && 'statusCode' in error && error.statusCode === '403') {
    return new Error('A nuvem não tem mais espaço para os anexos desta conta.');
  }
  return error ? refusal(error) : path;
}

/** Gives a data URI; null when nothing lies there. */
export async function download(
  client: SupabaseClient,
  { storagePath, mime }: MediaItem,
): Promise<string | null> {
  if (!storagePath) return null;
  // As a stream, because a phone reads the bytes of a "blob" by way of a text.
  const { data, error } = await client.storage.from(BUCKET).download(storagePath).asStream();
  if (error) refusal(error);
  return data && toDataUri({ bytes: await bytesOf(data), type: mime });
}

/** Removes it whatever its type was. */
export async function removeFromCloud(client: SupabaseClient, userId: string, id: string): Promise<void> {
  const paths = EXTENSIONS.map((extension) => `${userId}/${id}.${extension}`);
  const { error } = await client.storage.from(BUCKET).remove(paths);
  if (error) refusal(error);
}

/** The storage sends some errors of its own as 400, and their real status inside. */
function refusal(error: Error & { status?: number; statusCode?: string }): Error {
  const status = Math.max(error.status ?? 0, Number(error.statusCode) || 0);
  if (isOutOfReach({ error, status })) throw error;
  return error;
}
