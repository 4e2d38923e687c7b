import { base64ToBytes, bytesToBase64 } from '@/lib/format/base64';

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

export const toDataUri = ({ bytes, type }: Content): string => `data:${type};base64,${bytesToBase64(bytes)}`;
