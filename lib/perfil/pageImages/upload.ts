import type { SupabaseClient } from '@supabase/supabase-js';

import { cacheBytes } from '@/native/pictureCache';

import { sniffMime } from '../pagePicture';
import { safeUrl, type PageStyle, type StyleImage } from '../pageStyle';
import type { ProfileOperations } from '../profileOperations';

import type { ImageKind } from './pick';

const BUCKET = 'branding';
const KINDS: ImageKind[] = ['bg', 'logo'];
const EXTENSION = { 'image/png': 'png', 'image/webp': 'webp', 'image/jpeg': 'jpg' };

type Uploaded = Pick<StyleImage, 'path' | 'url'>;

/** Puts a picture where the client pages find it. Each has an address of its own, so that browsers can keep it. */
export async function uploadStyleBytes(
  client: SupabaseClient,
  userId: string,
  kind: ImageKind,
  bytes: Uint8Array<ArrayBuffer>,
): Promise<Uploaded | null> {
  const type = sniffMime(bytes);
  const path = `${userId}/${kind}-${Date.now().toString(36)}.${EXTENSION[type]}`;
  const files = client.storage.from(BUCKET);
  const url = safeUrl(files.getPublicUrl(path).data.publicUrl);
  if (!url) return null;
  const { error } = await files.upload(path, bytes, { contentType: type, cacheControl: '31536000' });
  return error ? null : { path, url };
}

/** A picture that was replaced is of no use to anyone. When this fails, it just takes up room. */
export const removeStyleImage = async (client: SupabaseClient, { path }: StyleImage): Promise<void> => {
  if (path) await client.storage.from(BUCKET).remove([path]);
};

/** Uploads the pictures that were chosen offline; gives their number. */
export async function uploadWaiting(
  client: SupabaseClient,
  userId: string,
  style: PageStyle,
  derive: ProfileOperations['derive'],
): Promise<number> {
  let count = 0;
  for (const kind of KINDS) {
    const image = style[kind];
    if (!image?.local || image.url) continue;
    const bytes = await cacheBytes(image.local);
    const uploaded = bytes && (await uploadStyleBytes(client, userId, kind, bytes));
    if (!uploaded) continue;
    count += 1;
    // The person may have changed the style meanwhile, or chosen another picture.
    await derive(({ pageStyle }) =>
      pageStyle?.[kind]?.local === image.local
        ? { pageStyle: { ...pageStyle, [kind]: { ...pageStyle[kind], ...uploaded } } }
        : {},
    );
  }
  return count;
}
