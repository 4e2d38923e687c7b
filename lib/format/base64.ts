import { textOfUnits } from './codeUnits';

/** Passes over line breaks, blanks and a padding that is missing. */
export function base64ToBytes(base64: string): Uint8Array<ArrayBuffer> {
  const signs = base64.replace(/[^A-Za-z0-9+/]+/g, '');
  // A last sign alone holds no whole byte.
  const text = atob(signs.length % 4 === 1 ? signs.slice(0, -1) : signs);
  const bytes = new Uint8Array(text.length);
  for (let place = 0; place < text.length; place++) bytes[place] = text.charCodeAt(place);
  return bytes;
}

export const bytesToBase64 = (bytes: Uint8Array): string => btoa(textOfUnits(bytes));
