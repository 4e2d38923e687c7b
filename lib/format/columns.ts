import { fold } from '@/lib/format/search';

/** Finds the columns of a table by their titles, whatever the program that wrote them. */
export function columnsOf(header: readonly string[]) {
  const titles = header.map((title) => fold(title).trim());
  const all = (title: RegExp, except?: RegExp): number[] =>
    titles.flatMap((text, column) => (title.test(text) && !except?.test(text) ? [column] : []));
  return { all, first: (title: RegExp, except?: RegExp): number | undefined => all(title, except)[0] };
}

/** A cell of a column that may be missing, as may the cell. */
export const cellOf = (row: readonly string[], column?: number): string =>
  (column === undefined ? undefined : row[column]) ?? '';
