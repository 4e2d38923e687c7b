import { shareFile } from '@/native/shareFile';

import { extOf, isPdf } from './attachments';
import { fromDataUri } from './dataUri';
import { KIND_LABEL, type MediaItem } from './records';

export const fileName = (item: Pick<MediaItem, 'name' | 'kind' | 'mime'>): string =>
  item.name || `${KIND_LABEL[item.kind]}.${isPdf(item) ? 'pdf' : 'jpg'}`;

/** Hands an attachment, given as a data URI, to another app, or in a browser to the downloads. */
export async function openAttachment(data: string, mime: string, name = ''): Promise<void> {
  const safe = (name || `anexo.${extOf(mime)}`).replace(/[^\w. -]+/g, '_');
  await shareFile(safe, fromDataUri(data).bytes, mime);
}
