import { textOfUnits } from '@/lib/format/codeUnits';

export { base64ToBytes, bytesToBase64 } from '@/lib/format/base64';

/**
 * The text of a file from a bank or a card machine, which seldom says how it was written: Unicode where the bytes are
 * valid as that, else Windows-1252, in which any bytes are some text.
 */
export function decodeText(bytes: Uint8Array): string {
  if (startsWith(bytes, UTF16_MARK)) return utf16(bytes.subarray(2));
  const written = startsWith(bytes, UTF8_MARK) ? bytes.subarray(3) : bytes;
  return utf8Strict(written) ?? byPieces(written);
}

/** Null when the bytes from `start` on are not valid UTF-8. */
export function utf8Strict(bytes: Uint8Array, start = 0): string | null {
  const units = new Uint16Array(bytes.length - Math.min(start, bytes.length));
  let length = 0;
  for (let at = start; at < bytes.length;) {
    const lead = bytes[at++]!;
    const more = followers(lead);
    if (more === null || at + more > bytes.length) return null;
    let code = more === 0 ? lead : lead & (0x3f >> more);
    for (const end = at + more; at < end; at++) {
      const byte = bytes[at]!;
      if (byte >> 6 !== 0b10) return null;
      code = (code << 6) | (byte & 0x3f);
    }
    if (code > 0x10ffff) return null;
    if (code > 0xffff) {
      units[length++] = 0xd7c0 + (code >> 10);
      units[length++] = 0xdc00 + (code & 0x3ff);
    } else units[length++] = code;
  }
  return textOfUnits(units.subarray(0, length));
}

export const cp1252 = (bytes: Uint8Array, start = 0): string =>
  textOfUnits(Uint16Array.from(bytes.subarray(start), (byte) => CP1252[byte - 0x80] ?? byte));

/** Also a workbook of a spreadsheet program. */
export const isZip = (bytes: Uint8Array): boolean => startsWith(bytes, [0x50, 0x4b, 0x03, 0x04]);

export const isPdf = (bytes: Uint8Array): boolean => startsWith(bytes, [0x25, 0x50, 0x44, 0x46]);

/** A workbook of the old kind, ".xls". */
export const isOle = (bytes: Uint8Array): boolean => startsWith(bytes, [0xd0, 0xcf, 0x11, 0xe0]);

/** Whether an archive or a workbook opens only by a password. A workbook under one looks like the old kind. */
export const isLocked = (bytes: Uint8Array): boolean =>
  isZip(bytes)
    ? bytes[6]! % 2 === 1
    : isOle(bytes) && cp1252(bytes).includes([...'EncryptedPackage'].join('\0'));

/**
 * Each line, or text between two tags, by itself: banks cut long names after so many bytes, also amid a letter, and that
 * must not spoil the accents of all others.
 */
function byPieces(bytes: Uint8Array): string {
  const pieces: string[] = [];
  for (let start = 0, end = 0; start < bytes.length; start = end) {
    do end++;
    while (end < bytes.length && bytes[end] !== 0x0a && bytes[end] !== 0x3c);
    const piece = bytes.subarray(start, end);
    pieces.push(utf8Strict(piece) ?? cp1252(piece));
  }
  return pieces.join('');
}

const UTF8_MARK = [0xef, 0xbb, 0xbf];
const UTF16_MARK = [0xff, 0xfe];

const startsWith = (bytes: Uint8Array, start: number[]): boolean =>
  start.every((byte, place) => bytes[place] === byte);

/** How many bytes belong to the character that this one begins; null where none can begin. */
function followers(lead: number): number | null {
  if (lead < 0x80) return 0;
  if (lead < 0xc2 || lead > 0xf4) return null;
  if (lead < 0xe0) return 1;
  return lead < 0xf0 ? 2 : 3;
}

function utf16(bytes: Uint8Array): string {
  const units = new Uint16Array(bytes.length >> 1);
  for (let place = 0; place < units.length; place++) {
    units[place] = bytes[2 * place]! | (bytes[2 * place + 1]! << 8);
  }
  return textOfUnits(units);
}

/** From byte 0x80 on; the five that have no character are control codes. */
const CP1252 = Array.from('€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8dŽ\x8f\x90‘’“”•–—˜™š›œ\x9džŸ', (character) =>
  character.charCodeAt(0),
);
