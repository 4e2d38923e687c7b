import { readFile } from '@/native/fileContent';
import { pickPicture, toJpeg, type PictureSource } from '@/native/image';
import { pickFile } from '@/native/pickFile';

import { dataUriBytes, MAX_ATTACHMENT_BYTES, TOO_BIG } from './attachments';

export type AttachmentSource = PictureSource | 'file';

/** A file ready to be stored. */
export interface Picked {
  /** As a data URI. */
  data: string;
  mime: string;
  size: number;
  /** Photos from the camera or the gallery have none. */
  name?: string;
}

const LONGEST_EDGE = 2048;

/** Lets the person take or choose a photo; gives a JPEG data URI. Null when they give up or forbid the camera. */
export async function pickPhoto(source: PictureSource, maxEdge = LONGEST_EDGE): Promise<string | null> {
  const picture = await pickPicture(source);
  if (!picture || picture === 'denied') return null;
  const { uri, width, height } = picture;
  const shrink = Math.min(1, maxEdge / Math.max(width, height));
  return jpeg(uri, Math.round(width * shrink) || maxEdge, maxEdge);
}

/** Lets the person choose what to attach. Null when they give up; an error has the words for them. */
export async function pickAttachment(source: AttachmentSource): Promise<Picked | { error: string } | null> {
  if (source !== 'file') {
    const photo = await pickPhoto(source);
    return photo ? measured({ data: photo, mime: 'image/jpeg' }) : null;
  }
  const file = await pickFile(['application/pdf', 'image/*']);
  if (!file) return null;
  const { uri, name, type, size = 0 } = file;
  if (type.startsWith('image/')) {
    return measured({ data: await jpeg(uri, LONGEST_EDGE), mime: 'image/jpeg', name });
  }
  if (type !== 'application/pdf' && !/\.pdf$/i.test(name)) return { error: 'Use um PDF ou uma imagem.' };
  // Before it is read: a film would not even fit into the memory.
  if (size > MAX_ATTACHMENT_BYTES) return { error: TOO_BIG };
  const { base64 } = await readFile(uri);
  return measured({ data: `data:application/pdf;base64,${base64}`, mime: 'application/pdf', name });
}

async function jpeg(uri: string, width: number, edge = width): Promise<string> {
  const { base64 } = await toJpeg(uri, { width, quality: photoQuality(edge) });
  return `data:image/jpeg;base64,${base64}`;
}

/** Small pictures show less of what is lost. */
const photoQuality = (edge: number): number => (edge >= 1600 ? 0.85 : 0.82);

function measured(picked: Omit<Picked, 'size'>): Picked | { error: string } {
  const size = dataUriBytes(picked.data);
  return size > MAX_ATTACHMENT_BYTES ? { error: TOO_BIG } : { ...picked, size };
}
