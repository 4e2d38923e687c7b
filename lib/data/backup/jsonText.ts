import { createBreath } from '@/lib/data/breath';
import { inPieces } from '@/lib/data/inPieces';

const PIECE = 100;

/** What `JSON.stringify` gives, but years of records are written piece by piece, and touches get through. */
export async function jsonText(value: object): Promise<string> {
  const pieces: string[] = [];
  await writeJson(value, (piece) => void pieces.push(piece));
  return pieces.join('');
}

/** The same, for what doesn't fit into memory: of a list, functions give the elements when it is their turn. */
export async function writeJson(value: object, write: (piece: string) => unknown): Promise<void> {
  const breath = createBreath();
  await put(value, 2);

  async function put(part: unknown, depth: number): Promise<void> {
    if (Array.isArray(part) && part.length > 0) {
      let sign = '[';
      for (const piece of inPieces(part as unknown[], isGivenLater(part[0]) ? 1 : PIECE)) {
        const [first] = piece;
        const text = JSON.stringify(isGivenLater(first) ? [await first()] : piece);
        await write(sign + text.slice(1, -1));
        sign = ',';
        await breath();
      }
      await write(']');
    } else if (depth === 0 || typeof part !== 'object' || part === null || Array.isArray(part)) {
      await write(JSON.stringify(part));
    } else {
      let sign = '{';
      for (const [name, member] of Object.entries(part)) {
        if (member === undefined) continue;
        await write(`${sign}${JSON.stringify(name)}:`);
        await put(member, depth - 1);
        sign = ',';
      }
      await write(sign === '{' ? '{}' : '}');
    }
  }
}

const isGivenLater = (element: unknown): element is () => Promise<unknown> => typeof element === 'function';
