import type { AccountKeys } from '@/lib/data/account';
import { requestSync } from '@/lib/data/sync/syncers';

/** Deleted records that the backend does not know to be deleted: when each of them was. */
export type TombstoneMap = Record<string, number>;

export const MEDIA_TOMB = 'media_tomb';

export const deletedMedia = (keys: AccountKeys): TombstoneMap =>
  JSON.parse(keys.get(MEDIA_TOMB) ?? '{}') as TombstoneMap;

export async function markMediaDeleted(keys: AccountKeys, ...ids: string[]): Promise<void> {
  const marks = Object.fromEntries(ids.map((id) => [id, Date.now()]));
  await keys.set(MEDIA_TOMB, JSON.stringify({ ...deletedMedia(keys), ...marks }));
  requestSync();
}

/** Takes the mark back: the deletion was undone, or the backend has it. */
export async function unmarkMediaDeleted(keys: AccountKeys, id: string): Promise<void> {
  const { [id]: _, ...others } = deletedMedia(keys);
  await keys.set(MEDIA_TOMB, JSON.stringify(others));
  requestSync();
}
