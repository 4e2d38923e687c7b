import { fold } from '@/lib/format/search';

/** Finds the columns of a table by their titles, whatever the program that wrote them: "dt_nasc", "Cód. Barras". */
export function columnsOf(header: readonly string[]) {
  const titles = header.map((title) =>
    fold(title)
      .replace(/[\s_.:*]+/g, ' ')
      .trim(),
  );
  const all = (title: RegExp, except?: RegExp): number[] =>
    titles.flatMap((text, column) => (title.test(text) && !except?.test(text) ? [column] : []));
  return {
    titles,
    all,
    first: (title: RegExp, except?: RegExp): number | undefined => all(title, except)[0],
    /** Those with the first kind of title before those with the next. */
    ranked: (kinds: readonly RegExp[], except?: RegExp): number[] => [
      ...new Set(kinds.flatMap((title) => all(title, except))),
    ],
  };
}

/** A cell of a column that may be missing, as may the cell. */
export const cellOf = (row: readonly string[], column?: number): string =>
  (column === undefined ? undefined : row[column]) ?? '';

/** Whether most of what a column holds is of a kind: titles promise much. */
export function isMostly(
  rows: readonly (readonly string[])[],
  column: number,
  isOfKind: (cell: string) => boolean,
): boolean {
  const filled = rows.map((row) => cellOf(row, column)).filter(Boolean);
  return filled.length > 0 && filled.filter(isOfKind).length * 2 > filled.length;
}

/** Titles may stand above the row that names the columns. */
const MOST_ABOVE = 15;

/** Where the row is that names the columns, which are several; -1 when there is none. */
export const headerIn = (table: readonly string[][], isHeader: (row: string[]) => boolean): number =>
  table.slice(0, MOST_ABOVE).findIndex((row) => row.filter(Boolean).length > 1 && isHeader(row));

/** A spreadsheet has shortened a long number to "5,572E+12", and most of its digits are gone. */
export const isShortened = (cell: string): boolean => /^\d([.,]\d+)?e\+?\d+$/i.test(cell.trim());
