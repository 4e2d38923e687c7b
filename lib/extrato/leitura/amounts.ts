import { cellOf } from '@/lib/format/columns';

import type { ColumnMapping } from '../records';

import { sideOf } from './ownBook';
import { brNum, norm } from './text';

type Row = readonly string[];

/** How to read the signed amount of a row: from a column of its own, or from one for what came in and one for what went out. */
export function amountReader(rows: readonly Row[], mapping: ColumnMapping): (row: Row) => number {
  const { amount, credit, debit, dc, fee, invert } = mapping;
  const readAny = cellReader(rows, [amount, credit, debit]);
  const read = (row: Row, column?: number) => (isForeign(row, mapping, column) ? NaN : readAny(row, column));
  const signed = (row: Row, side: number): number => {
    const own = read(row, amount);
    if (!Number.isNaN(own) || (credit === undefined && debit === undefined)) return own;
    const [came, went] = [read(row, credit), read(row, debit)].map(Math.abs) as [number, number];
    // A transfer may name what was sent and what arrived.
    if (came && went && side !== 0) return side > 0 ? came : went;
    return Number.isNaN(came) && Number.isNaN(went) ? NaN : (came || 0) - (went || 0);
  };
  return (row) => {
    const side = sideOf(cellOf(row, dc));
    const plain = signed(row, side);
    const value = side === 0 ? plain : side * Math.abs(plain);
    const paid = value < 0 ? value - Math.abs(read(row, fee) || 0) : value;
    return invert ? -paid : paid;
  };
}

/** Whether an amount isn't in reais. Its currency stands behind it, or before all amounts. */
export function isForeign(row: Row, { currencies = [] }: ColumnMapping, column?: number): boolean {
  if (column === undefined || currencies.length === 0) return false;
  const currency = norm(cellOf(row, currencies.find((each) => each > column) ?? currencies.at(-1)));
  return /^(?!brl)[a-z]{3}$|^us\$/.test(currency);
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
