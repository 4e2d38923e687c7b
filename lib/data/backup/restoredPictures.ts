import { atMost } from '@/lib/data/atMost';
import { imageData } from '@/lib/perfil/pageImages/imageData';
import { normalizeStyle, type PageStyle, type StyleImage } from '@/lib/perfil/pageStyle';
import { cachePut } from '@/native/pictureCache';

/** So long a picture of another account may take to arrive. */
const PATIENCE = 10_000;

/**
 * The look of the client pages as a backup has it. The files of its pictures went when others took their place, or go
 * with the account that they belong to. So each is uploaded anew from the copy that this device has; without one, the
 * picture of today stays.
 */
export async function withPictures(given: PageStyle, mine?: PageStyle | null): Promise<PageStyle> {
  const style = normalizeStyle(given);
  return {
    ...style,
    bg: await restored('bg', style.bg, mine?.bg),
    logo: await restored('logo', style.logo, mine?.logo),
  };
}

async function restored<Image extends StyleImage>(
  kind: string,
  given: Image | null,
  mine: Image | null = null,
): Promise<Image | null> {
  if (!given || (given.path && given.path === mine?.path)) return given;
  const data = await atMost(PATIENCE, imageData(given), null);
  if (!data) return mine;
  const local = `${kind}_${Date.now().toString(36)}`;
  await cachePut(local, data.slice(data.indexOf(',') + 1));
  return { ...given, local, path: null, url: null };
}
