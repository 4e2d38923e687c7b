import { base64ToBytes, bytesToBase64 } from '@/lib/format/base64';

export interface Content {
  bytes: Uint8Array<ArrayBuffer>;
  type: string;
}

/** The bytes of a data URI in Base64. */
export function fromDataUri(uri: string): Content {
  return { bytes: base64ToBytes(uri.slice(uri.indexOf(',') + 1)), type: typeOf(uri) };
}

/** The media type that a data URI names. */
export const typeOf = (uri: string): string => /^data:([^;,]+)/.exec(uri)?.[1] ?? 'image/jpeg';

export const toDataUri = ({ bytes, type }: Content): string => `data:${type};base64,${bytesToBase64(bytes)}`;
