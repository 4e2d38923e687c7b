import { linesOf, rowsOf } from './delimited';

/**
 * Cuts a spreadsheet that was saved as text, or copied, into rows of cells. The first line with more than one of
 * them tells what stands between: above it may be titles. Rows without any text are left out.
 */
export const parseTable = (text: string): string[][] =>
  rowsOf(text, delimiterOf(linesOf(text).find((line) => /[\t;,]/.test(line)) ?? ''), '\n').filter((row) =>
    row.some(Boolean),
  );

function delimiterOf(line: string): string {
  const count = (letter: string) => line.split(letter).length - 1;
  const [tabs, semicolons, commas] = [count('\t'), count(';'), count(',')];
  if (tabs > Math.max(semicolons, commas)) return '\t';
  return semicolons > 0 && semicolons >= commas ? ';' : ',';
}
