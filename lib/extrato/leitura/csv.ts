import { cellsIn, linesOf, rowsOf } from '@/lib/format/delimited';

/** Cuts delimited text of any bank into rows of cells. */
export const csvTable = (text: string): string[][] => inCells(cutRows(text));

const cutRows = (text: string): string[][] => rowsOf(text, detectDelimiter(linesOf(text)));

/** Where a spreadsheet program didn't know what stands between the cells, it saved each line whole in the first one. */
export function inCells(table: string[][]): string[][] {
  const isWhole = table.every((row) => row.slice(1).every((cell) => !cell));
  return isWhole ? cutRows(table.map(([line = '']) => line).join('\n')) : table;
}

/**
 * What stands between the cells: of the lines that a sign parts, most should have equally many cells. Lines that it
 * doesn't part, such as the titles above a table, have no say.
 */
export function detectDelimiter(lines: readonly string[]): string {
  const sample = lines.filter((line) => line.trim()).slice(0, 30);
  let best = { between: ';', score: 0 };
  for (const between of [';', ',', '\t', '|']) {
    const widths = new Map<number, number>();
    for (const line of sample) {
      const width = cellsIn(line, between).length;
      if (width > 1) widths.set(width, (widths.get(width) ?? 0) + 1);
    }
    const [width, count] = [...widths].reduce((most, next) => (next[1] > most[1] ? next : most), [0, 0]);
    if (width * count > best.score) best = { between, score: width * count };
  }
  return best.between;
}
