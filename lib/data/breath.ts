import { inPieces } from './inPieces';

/** Longer than this a finger should not wait: a phone draws every 16 ms. */
const ENOUGH = 10;

/** For long work on many records: awaited between its pieces, it lets touches and drawing through when it is time. */
export function createBreath(): () => Promise<void> {
  let since = performance.now();
  return async () => {
    if (performance.now() - since < ENOUGH) return;
    await new Promise((done) => setTimeout(done));
    since = performance.now();
  };
}

const PIECE = 1000;

/** Works through a long list piece by piece, with a breath after each. */
export async function piecemeal<Item>(
  list: Item[],
  work: (piece: Item[]) => Promise<unknown>,
): Promise<void> {
  const breath = createBreath();
  for (const piece of inPieces(list, PIECE)) {
    await work(piece);
    await breath();
  }
}
