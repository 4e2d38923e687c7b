import { pickPicture, toJpeg, type Cut, type PictureSource } from '@/native/image';

export interface Avatar {
  /** Travels inside the profile, as a data address. */
  thumb: string;
  /** The larger JPEG in base64, for the public pages. */
  upload: string;
}

const LARGE = { width: 768, quality: 0.86 };
const THUMB = { width: 384, quality: 0.82 };
const UNKNOWN = 1024;

/** Lets the person choose or take a photo of the business, and makes it square in both of its sizes. */
export async function pickAvatar(source: PictureSource): Promise<Avatar | 'denied' | null> {
  const picture = await pickPicture(source, { portrait: true });
  if (!picture || picture === 'denied') return picture;
  const { side, cut } = centredSquare(picture.width || UNKNOWN, picture.height || UNKNOWN);
  const large = await toJpeg(picture.uri, { ...LARGE, cut, width: Math.min(LARGE.width, side) });
  const thumb = await toJpeg(large.uri, THUMB);
  return { thumb: `data:image/jpeg;base64,${thumb.base64}`, upload: large.base64 };
}

/** The largest square in the middle of a picture; nothing to cut when it is one. */
export function centredSquare(width: number, height: number): { side: number; cut?: Cut } {
  const side = Math.min(width, height);
  if (width === height) return { side };
  const [originX, originY] = [Math.round((width - side) / 2), Math.round((height - side) / 2)];
  return { side, cut: { originX, originY, width: side, height: side } };
}
