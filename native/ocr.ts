import { File, Paths } from 'expo-file-system';

import { device } from './device';

/** Can the text in a picture be read here? */
export const ocrAvailable = device !== null;

/**
 * The text in a picture, given by its address or as a "data:" one; null when there is none, or it can't be read. The
 * picture stays on the device.
 */
export async function ocrImage(
  source: string,
  /** Gets parts of 1. */
  onProgress?: (done: number) => void,
): Promise<string | null> {
  const copy = source.startsWith('data:') ? new File(Paths.cache, `recibo-${Date.now()}.jpg`) : null;
  try {
    copy?.write(source.slice(source.indexOf(',') + 1), { encoding: 'base64' });
    onProgress?.(0.5);
    const text = await device?.imageText(copy?.uri ?? source);
    onProgress?.(1);
    return text?.trim() || null;
  } catch {
    return null;
  } finally {
    if (copy?.exists) copy.delete();
  }
}
