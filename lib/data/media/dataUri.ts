import { base64ToBytes } from '@/lib/format/base64';

export interface Content {
  bytes: Uint8Array<ArrayBuffer>;
  type: string;
}

/** The bytes of a data URI in Base64. */
export function fromDataUri(uri: string): Content {
  const comma = uri.indexOf(',');
  const type = /^data:([^;,]+)/.exec(uri.slice(0, comma))?.[1] ?? 'image/jpeg';
  return { bytes: base64ToBytes(uri.slice(comma + 1)), type };
}

export function toDataUri({ bytes, type }: Content): string {
  let text = '';
  // In pieces: a call takes only so many arguments.
  for (let from = 0; from < bytes.length; from += 8192) {
    text += String.fromCharCode(...bytes.subarray(from, from + 8192));
  }
  return `data:${type};base64,${btoa(text)}`;
}
