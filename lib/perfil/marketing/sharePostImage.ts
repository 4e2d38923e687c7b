import { fromDataUri } from '@/lib/data/media/dataUri';
import { shareFile } from '@/native/shareFile';
import type { DrawnPicture } from '@/native/svgPicture';

/** Hands the picture of a post to another app. Fails where it can't be made or sent. */
export async function sharePostImage(picture: DrawnPicture | null, name: string): Promise<'shared'> {
  if (!picture) throw new Error('There is no picture to share');
  const { bytes } = fromDataUri(await picture.toPng(1080));
  await shareFile(name, bytes, 'image/png', 'Compartilhar post');
  return 'shared';
}
