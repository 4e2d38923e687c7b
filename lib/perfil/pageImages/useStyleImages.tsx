import { useAccount } from '@/lib/data/account';
import { backend } from '@/lib/data/sync/backend';
import { base64ToBytes } from '@/lib/format/base64';
import type { PictureSource } from '@/native/image';
import { cachePut } from '@/native/pictureCache';

import type { PictureChoice } from '../avatar/useAvatar';
import type { PageStyle, StyleImage } from '../pageStyle';
import { usePageStyle } from '../usePageStyle';

import { pickStyleImage, type ImageKind } from './pick';
import { removeStyleImage, uploadStyleBytes } from './upload';

/** What changes the pictures of the client pages. */
export function useStyleImages() {
  const account = useAccount();
  const { style, change } = usePageStyle();
  return {
    /** Fails when the picture can't be used or kept; the one before then stays. */
    async choose(kind: ImageKind, source: PictureSource): Promise<PictureChoice> {
      const picked = await pickStyleImage(kind, source);
      if (!account || !picked) return 'none';
      if (picked === 'denied') return 'denied';
      const { data, w, h } = picked;
      const local = `${kind}_${Date.now().toString(36)}`;
      await cachePut(local, data);
      const bytes = base64ToBytes(data);
      const uploaded = await uploadStyleBytes(backend, account.userId, kind, bytes).catch(() => null);
      const image: StyleImage = { local, path: null, url: null, w, h, luma: null, ...uploaded };
      change((now) => withImage(now, kind, image));
      const before = style[kind];
      if (before && uploaded) void removeStyleImage(backend, before).catch(() => undefined);
      return uploaded ? 'uploaded' : 'waiting';
    },
  };
}

/** As long as nobody knows how bright a photo is, half of it is veiled. */
const VEIL = 0.5;

const withImage = (style: PageStyle, kind: ImageKind, image: StyleImage): Partial<PageStyle> =>
  kind === 'logo'
    ? { logo: image }
    : { bg: { ...image, fx: 0.5, fy: 0.5 }, overlay: Math.max(style.overlay, VEIL) };
