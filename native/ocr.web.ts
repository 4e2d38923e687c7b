import { readText } from './textReader';

/** Can the text in a picture be read here? */
export const ocrAvailable = true;

/**
 * The text in a picture, given by its address or as a "data:" one; null when there is none, or it can't be read. The
 * picture stays on the device.
 */
export async function ocrImage(
  source: string,
  /** Gets parts of 1. */
  onProgress?: (done: number) => void,
): Promise<string | null> {
  try {
    return (await readText(source, false, onProgress)).text.trim() || null;
  } catch {
    return null;
  }
}
