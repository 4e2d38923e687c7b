import { base64ToBytes } from '@/lib/format/base64';
import { readBytes, readFile } from '@/native/fileContent';
import { pickFile as pickAny } from '@/native/pickFile';

import { decodeText } from './bytes';

export interface PickedFile {
  name: string;
  bytes: Uint8Array;
  /** Where it lies, for what reads it there. */
  uri?: string;
}

/** Lets the person choose a file of any kind. Null when they give up. */
export async function pickFile(): Promise<PickedFile | null> {
  const file = await pickAny(['*/*']);
  return file && { name: file.name || 'arquivo', bytes: await readUri(file.uri), uri: file.uri };
}

/** The same, as text. */
export async function pickText(): Promise<{ name: string; text: string } | null> {
  const file = await pickFile();
  return file && { name: file.name, text: decodeText(file.bytes) };
}

/** Reads a file that was picked, or that another app handed over. */
export async function readUri(uri: string): Promise<Uint8Array> {
  try {
    return await readBytes(uri);
  } catch {
    // Not every way to a file of another app gives bytes as they are.
    return base64ToBytes((await readFile(uri)).base64);
  }
}
