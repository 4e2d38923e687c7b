import { linesOf, rowsOf } from './delimited';

/** A comma between digits is that of an amount. */
const COMMA = /(?<!\d),|,(?!\d)/g;

/**
 * Cuts a spreadsheet that was saved as text, or copied, into rows of cells. The first line with more than one of
 * them tells what stands between: above it may be titles. Rows without any text are left out.
 */
export const parseTable = (text: string): string[][] =>
  rowsOf(
    text,
    delimiterOf(linesOf(text).find((line) => /[\t;]/.test(line) || line.search(COMMA) >= 0) ?? ''),
    '\n',
  ).filter((row) => row.some(Boolean));

function delimiterOf(line: string): string {
  if (line.includes('\t')) return '\t';
  const [semicolons, commas] = [/;/g, COMMA].map((between) => line.match(between)?.length ?? 0) as [
    number,
    number,
  ];
  return semicolons > 0 && semicolons >= commas ? ';' : ',';
}
