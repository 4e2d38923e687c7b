import { createBreath } from '@/lib/data/breath';
import { inPieces } from '@/lib/data/inPieces';

const PIECE = 100;

/** What `JSON.stringify` gives, but years of records are written piece by piece, and touches get through. */
export async function jsonText(value: object): Promise<string> {
  const breath = createBreath();
  return textOf(value, 2);

  async function textOf(part: unknown, depth: number): Promise<string> {
    if (Array.isArray(part) && part.length > 0) {
      const pieces: string[] = [];
      for (const piece of inPieces(part as unknown[], PIECE)) {
        pieces.push(JSON.stringify(piece).slice(1, -1));
        await breath();
      }
      return `[${pieces.join()}]`;
    }
    if (depth === 0 || typeof part !== 'object' || part === null || Array.isArray(part))
      return JSON.stringify(part);
    const members: string[] = [];
    for (const [name, member] of Object.entries(part))
      if (member !== undefined) members.push(`${JSON.stringify(name)}:${await textOf(member, depth - 1)}`);
    return `{${members.join()}}`;
  }
}
