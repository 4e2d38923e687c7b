import { cellOf } from '@/lib/format/columns';

import type { ColumnMapping } from '../records';

import { brNum, norm } from './text';

type Row = readonly string[];

/** How to read the signed amount of a row: from a column of its own, or from one for what came in and one for what went out. */
export function amountReader(rows: readonly Row[], mapping: ColumnMapping): (row: Row) => number {
  const { amount, credit, debit, dc, invert } = mapping;
  const read = cellReader(rows, [amount, credit, debit]);
  const signed = (row: Row): number => {
    const own = read(row, amount);
    if (!Number.isNaN(own) || (credit === undefined && debit === undefined)) return own;
    const sides = [read(row, credit), read(row, debit)] as const;
    return sides.every(Number.isNaN) ? NaN : Math.abs(sides[0] || 0) - Math.abs(sides[1] || 0);
  };
  return (row) => {
    const value = withSide(signed(row), norm(cellOf(row, dc)));
    return invert ? -value : value;
  };
}

/** How to read the amounts in these columns of a table. */
export function cellReader(
  rows: readonly Row[],
  columns: readonly (number | undefined)[],
): (row: Row, column?: number) => number {
  const named = columns.filter((column) => column !== undefined);
  const decimal = decimalMark(rows.flatMap((row) => named.map((column) => cellOf(row, column))));
  return (row, column) => {
    const cell = cellOf(row, column);
    const mark = THOUSANDS.exec(cell)?.[1];
    return brNum(mark && mark !== decimal ? cell.replace(mark, '') : cell);
  };
}

/** One mark before three digits: 1.200 is a thousand and more, unless the column has the same mark before its cents. */
const THOUSANDS = /^[^.,]*\d([.,])\d{3}(?!\d)[^.,]*$/;

/** What most amounts have before their cents. */
function decimalMark(cells: readonly string[]): string | undefined {
  const marks = cells.map((cell) => (THOUSANDS.test(cell) ? undefined : /([.,])\d+\D*$/.exec(cell)?.[1]));
  const count = (mark: string): number => marks.filter((other) => other === mark).length;
  const [commas, points] = [count(','), count('.')];
  if (commas === points) return undefined;
  return commas > points ? ',' : '.';
}

function withSide(amount: number, side: string): number {
  if (/^(d|saida|out$|-)/.test(side)) return -Math.abs(amount);
  return /^(c|entrada|in$|\+)/.test(side) ? Math.abs(amount) : amount;
}
