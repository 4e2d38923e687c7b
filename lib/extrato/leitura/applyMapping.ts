import { inSteps } from '@/lib/data/inSteps';
import { cellOf } from '@/lib/format/columns';

import type { ColumnMapping } from '../records';
import { unreadRow, type Unread } from '../unread';

import { amountReader } from './amounts';
import { isBalance } from './headers';
import { installmentIn } from './installment';
import type { Movement } from './keys';
import { anyDate, cleanDescription, dateOrder, norm, r2 } from './text';

type Row = readonly string[];

/** So many rows are read before touches and drawing may come between. */
const STEP = 100;

/** The movements of a table, and the rows that look like some but lack a day or an amount. Balances are none. */
export const applyMapping = inSteps(function* (table: readonly Row[], mapping: ColumnMapping) {
  const rows = table.slice(mapping.header + 1);
  const amountOf = amountReader(rows, mapping);
  const order = dateOrder(rows.map((row) => cellOf(row, mapping.date)));
  const movements: Movement[] = [];
  const unread: Unread[] = [];
  let latest = Infinity;
  let isOver = false;
  let [written, date] = ['', ''];
  for (const [place, row] of rows.entries()) {
    if (place % STEP === 0) yield;
    const cell = cellOf(row, mapping.date);
    // Most lines are of the same day as the one above.
    if (cell !== written) [written, date] = [cell, anyDate(cell, order)];
    const amount = r2(amountOf(row));
    const texts = mapping.desc.map((column) => cellOf(row, column).trim()).filter(Boolean);
    if (!date) {
      const title = norm(row.find(Boolean));
      if (title.startsWith('lancamentos futuros')) isOver = true;
      if (title.startsWith('ultimos lancamentos')) latest = movements.length;
      if (amount && texts.length > 0 && !isSum(row)) unread.push(unreadRow(row, 'sem data'));
      continue;
    }
    const whole = cleanDescription(texts.join(' - '));
    if (amount === 0 || isBalance(whole)) continue;
    if (isOver || !Number.isFinite(amount)) {
      unread.push(unreadRow(row, isOver ? 'ainda vai acontecer' : 'sem valor'));
      continue;
    }
    const id = cellOf(row, mapping.id).trim();
    movements.push({
      date,
      amount,
      description: cleanDescription(withoutEcho(texts).join(' - ')),
      written: whole,
      fitid: id ? `${mapping.id}:${id}` : null,
      installment: mapping.part === undefined ? null : installmentIn(cellOf(row, mapping.part)),
    });
  }
  return { movements: withoutRepeats(movements, latest), unread };
});

/** What stands below the movements of a day or of all, and columns that are named again. */
const isSum = (row: Row): boolean =>
  row.some((cell) => isBalance(cell) || /^(sub)?total|^limite|^resumo|saldo/.test(norm(cell)));

/** Some banks name who paid in two columns. */
const withoutEcho = (texts: readonly string[]): string[] =>
  texts.filter((text, place) => {
    const others = texts.filter((other, at) => at !== place && (other.length > text.length || at < place));
    return !others.some((other) => norm(other).includes(norm(text)));
  });

/** A second table with the latest movements may show again what stands in the first. */
function withoutRepeats(movements: Movement[], latest: number): Movement[] {
  if (latest >= movements.length) return movements;
  const textOf = ({ date, amount, description }: Movement) => [date, amount, description].join('|');
  const first = movements.slice(0, latest);
  const known = new Set(first.map(textOf));
  return [...first, ...movements.slice(latest).filter((movement) => !known.has(textOf(movement)))];
}
