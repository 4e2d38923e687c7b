import type { SupabaseClient } from '@supabase/supabase-js';

import type { Account } from '@/lib/data/account';
import type { DocumentOperations } from '@/lib/data/documents/documentOperations';
import { DeviceError } from '@/native/sqlQueue';

import { download, removeFromCloud, upload } from './contentInCloud';
import type { MediaStore } from './mediaStore';
import { deletedMedia, markMediaDeleted, unmarkMediaDeleted } from './mediaTomb';
import type { MediaItem } from './records';

export interface Attached {
  account: Account;
  /** The attachments themselves travel like all documents. They must be read from the device by now. */
  media: Pick<DocumentOperations<MediaItem>, 'current' | 'saveDerived' | 'removeMany'>;
  contents: MediaStore;
}

/** A deletion can be undone for a moment. */
const KEPT_AFTER_DELETION = 5 * 60_000;
const REFUSED_FOR = 12 * 3_600_000;
/** Photos took the last room of this device, and leave it to other things for so long. */
const NONE_FETCHED_FOR = 30 * 86_400_000;
const FULL = 'photos_full_at';

/** Brings the contents of the attachments to the backend and from there; gives the number that came. */
export async function syncPhotos(attached: Attached, client: SupabaseClient): Promise<number> {
  const { account, media, contents } = attached;
  await forgetDeleted(attached, client);

  const here = new Map((await contents.listMedia()).map((content) => [content.id, content]));
  const wasRefused = (id: string) => Date.now() - (here.get(id)?.refusedAt ?? 0) < REFUSED_FOR;
  // What was attached last is looked for first.
  const waiting = [...media.current()]
    .reverse()
    .filter(({ id, storagePath }) => (storagePath ? !here.has(id) : here.has(id) && !wasRefused(id)));
  let received = 0;
  let refusal: Error | undefined;
  for (const item of waiting) {
    if (item.storagePath) {
      if (mayFetch(account) && (await receive(attached, client, item))) received += 1;
    } else {
      const refused = await send(attached, client, item);
      refusal ??= refused;
    }
  }
  if (refusal) throw refusal;
  return received;
}

/** Gets the content of one attachment from the backend, and keeps it if there is room. Null when it is not there. */
export async function receive(
  { account, contents }: Pick<Attached, 'account' | 'contents'>,
  client: SupabaseClient,
  item: MediaItem,
): Promise<string | null> {
  const data = await download(client, item);
  if (data && mayFetch(account))
    await contents.putFetched(item.id, data).catch(async (error: unknown) => {
      if (!(error instanceof DeviceError)) throw error;
      await makeRoom({ account, contents });
    });
  return data;
}

/** Drops all photos that can be had again. For a while they come only when somebody opens them. */
export async function makeRoom({ account, contents }: Pick<Attached, 'account' | 'contents'>): Promise<void> {
  await contents.dropFetched();
  await account.keys.set(FULL, String(Date.now()));
}

const mayFetch = ({ keys }: Account): boolean => Date.now() - Number(keys.get(FULL)) > NONE_FETCHED_FOR;

/** Gives the reason when the backend does not take it; it then stays on this device. */
async function send(
  { account, media, contents }: Attached,
  client: SupabaseClient,
  item: MediaItem,
): Promise<Error | undefined> {
  const data = await contents.readMedia(item.id);
  if (!data) return;
  const answer = await upload(client, account.userId, item.id, data);
  if (typeof answer === 'string') {
    media.saveDerived([{ ...item, storagePath: answer }], item.updatedAt);
    return;
  }
  await contents.markRefused(item.id);
  return answer;
}

/** A deleted client takes along all photos, documents and voice notes, those of the visits too. */
async function removeWithClients({ account, media }: Attached, before: number): Promise<void> {
  const deleted = await account.sql.all<{ id: string }>(
    `select id from deletions where store = 'clients' and abs(at) < ? and id not in (select id from clients)`,
    [before],
  );
  const gone = new Set(deleted.map(({ id }) => id));
  const ids = media
    .current()
    .filter(({ ownerType, ownerId, clientId }) =>
      ownerType === 'appointment' ? gone.has(clientId ?? '') : ownerType === 'client' && gone.has(ownerId),
    )
    .map(({ id }) => id);
  if (ids.length === 0) return;
  media.removeMany(ids);
  await markMediaDeleted(account.keys, ...ids);
}

async function forgetDeleted(attached: Attached, client: SupabaseClient): Promise<void> {
  const { account, media, contents } = attached;
  const before = Date.now() - KEPT_AFTER_DELETION;
  await removeWithClients(attached, before);
  const isListed = (id: string) => media.current().some((item) => item.id === id);
  for (const [id, at] of Object.entries(deletedMedia(account.keys))) {
    if (at > before) continue;
    if (!isListed(id)) await removeFromCloud(client, account.userId, id);
    await unmarkMediaDeleted(account.keys, id);
  }
  // Also what was deleted on other devices. Something that is being stored right now has no record yet.
  const stored = await contents.listMedia();
  const kept = new Set([...media.current().map(({ id }) => id), ...Object.keys(deletedMedia(account.keys))]);
  await contents.deleteMedia(
    stored.filter(({ id, storedAt }) => !kept.has(id) && storedAt < before).map(({ id }) => id),
  );
}
