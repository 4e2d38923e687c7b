import { dataUriBytes } from '@/lib/data/media/attachments';
import { pickPicture, toJpeg, toPng, type PictureSource } from '@/native/image';

import { fitEdge, LOGO_EDGE, MAX_BYTES, MAX_EDGE } from '../pagePicture';

/** The photo behind the client pages, or the logo on them. */
export type ImageKind = 'bg' | 'logo';

export interface PickedImage {
  /** In Base64. */
  data: string;
  w: number;
  h: number;
}

/** Each is tried until the picture is small enough; the last one has to do. */
const QUALITIES = [0.9, 0.84, 0.76];
/** Of a picture whose size the device does not say. */
const UNKNOWN = { width: 2560, height: 1440 };

/** Lets the person choose or take a picture, and brings it to the size that is needed. Null when they give up. */
export async function pickStyleImage(
  kind: ImageKind,
  source: PictureSource,
): Promise<PickedImage | 'denied' | null> {
  const picture = await pickPicture(source);
  if (!picture || picture === 'denied') return picture;
  const { uri } = picture;
  const width = picture.width || UNKNOWN.width;
  const height = picture.height || UNKNOWN.height;
  // A logo mostly has no background of its own, which a JPEG would give it.
  if (kind === 'logo') return pickedOf(await toPng(uri, fitEdge(width, height, LOGO_EDGE).w));
  const { w } = fitEdge(width, height, MAX_EDGE);
  let photo = await toJpeg(uri, { width: w, quality: QUALITIES[0]! });
  for (const quality of QUALITIES.slice(1)) {
    if (dataUriBytes(photo.base64) <= MAX_BYTES) break;
    photo = await toJpeg(uri, { width: w, quality });
  }
  return pickedOf(photo);
}

const pickedOf = (image: { base64: string; width: number; height: number }): PickedImage => ({
  data: image.base64,
  w: image.width,
  h: image.height,
});
