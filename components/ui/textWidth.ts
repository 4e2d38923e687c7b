import { wholeAmounts } from './amounts';

const NARROW = /[fijlrtI .,:;'"!|()/·-]/;
const WIDE = /[A-Zmw@%…]/;

/** How wide a line is, near enough, as a multiple of the letters' size. */
export function widthOf(text: string): number {
  const widths = Array.from(text, (letter) => (NARROW.test(letter) ? 0.31 : WIDE.test(letter) ? 0.76 : 0.57));
  return widths.reduce((sum, width) => sum + width, 0);
}

/** So much wider are the words of titles and buttons. */
export const BOLD = 1.1;

/** The room that a text needs at least, for none of its words and amounts to be cut in the middle. */
export const longestWord = (text: string): number =>
  Math.max(
    ...wholeAmounts(text)
      .split(/[ \n]+/)
      .map(widthOf),
  );

/** The room in which a text of this size needs no more than two lines, which are never quite full. */
export const twoLines = (text: string, size: number): number =>
  size * Math.max(BOLD * longestWord(text), 0.6 * widthOf(text));

/** The first of several ways to say the same that is read whole, the shortest coming last. */
export const whatFits = (ways: readonly string[], size: number, room: number): string =>
  ways.find((way) => size * widthOf(way) <= room) ?? ways.at(-1) ?? '';
