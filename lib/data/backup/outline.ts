import { createBreath } from '@/lib/data/breath';
import { joined } from '@/lib/data/bytesOf';
import type { FileParts } from '@/native/fileParts';

/** Where a text lies in a file: as JSON, with its quotes. */
export type Place = [from: number, to: number];

const PIECE = 2 ** 21;
const [QUOTE, COLON, BACKSLASH, OPENS, CLOSES] = [34, 58, 92, 123, 125];

/**
 * Reads a backup, however long it is. What its attachments hold, or what lies under a password, is left where it is: a
 * `Place` stands for it. Gives JSON, if the file is any.
 */
export async function readOutline(file: FileParts, step: (part: number) => void): Promise<string> {
  const kept: Uint8Array[] = [];
  const breath = createBreath();
  let depth = 0;
  /** The list that is being read, and the last name in it or beside it. */
  let [list, name] = ['', ''];
  let length = PIECE;
  for (let at = 0; at < file.size;) {
    const piece = await file.read(at, Math.min(at + length, file.size));
    // Somebody may choose a film.
    if (file.size > length && at === 0 && !/^\s*\{/.test(textOf(piece.subarray(0, 100)))) return '';
    let [copied, place] = [0, 0];
    for (; place < piece.length; place += 1) {
      const sign = piece[place]!;
      // Brackets and braces differ in this bit.
      if ((sign | 32) === OPENS) depth += 1;
      else if ((sign | 32) === CLOSES) depth -= 1;
      if (sign !== QUOTE) continue;
      const end = endOfText(piece, place);
      // The next piece begins with a text that is cut off here.
      if (!end) break;
      const isHere = depth === 1 || (depth === 3 && list === 'media');
      if (isHere && piece[end] === COLON) {
        name = textOf(piece.subarray(place + 1, end - 1));
        if (depth === 1) list = name;
      } else if (isHere && name === 'data') {
        const stands: Place = [at + place, at + end];
        kept.push(piece.slice(copied, place), new TextEncoder().encode(JSON.stringify(stands)));
        copied = end;
      }
      place = end - 1;
    }
    kept.push(piece.slice(copied, place));
    const isAll = at + piece.length === file.size;
    if (place === 0 && isAll) return '';
    at += place;
    length = place === 0 ? 2 * length : PIECE;
    step(at / file.size);
    await breath();
  }
  return textOf(joined(kept));
}

/** Gives the place behind the last quote of a text; 0 if the piece doesn't go beyond it. */
function endOfText(piece: Uint8Array, begin: number): number {
  for (let end = piece.indexOf(QUOTE, begin + 1); end > 0; end = piece.indexOf(QUOTE, end + 1)) {
    let signs = end;
    while (piece[signs - 1] === BACKSLASH) signs -= 1;
    if ((end - signs) % 2 === 0) return end + 1 < piece.length ? end + 1 : 0;
  }
  return 0;
}

export async function readText(file: FileParts, [from, to]: Place): Promise<string> {
  const text = textOf(await file.read(from, to));
  // What photos hold has no signs to be read anew, and is long.
  return text.includes('\\') ? String(JSON.parse(text)) : text.slice(1, -1);
}

const textOf = (bytes: Uint8Array): string => new TextDecoder().decode(bytes);
