import { cellOf } from '@/lib/format/columns';

import type { ColumnMapping } from '../records';

import { amountReader } from './amounts';
import { isBalance } from './headers';
import { installmentIn } from './installment';
import type { Movement } from './keys';
import { anyDate, cleanDescription, norm, r2 } from './text';

type Table = readonly (readonly string[])[];

/** The movements of a table. What has no day or no amount, and balances, are none. */
export function applyMapping(table: Table, mapping: ColumnMapping): Movement[] {
  const rows = table.slice(mapping.header + 1);
  const amountOf = amountReader(rows, mapping);
  const movements: Movement[] = [];
  let latest = Infinity;
  let [written, date] = ['', ''];
  for (const row of rows) {
    const cell = cellOf(row, mapping.date);
    // Most lines are of the same day as the one above.
    if (cell !== written) [written, date] = [cell, anyDate(cell)];
    if (!date) {
      const title = norm(row.find(Boolean));
      // What stands below has not happened yet.
      if (title.startsWith('lancamentos futuros')) break;
      if (title.startsWith('ultimos lancamentos')) latest = movements.length;
      continue;
    }
    const texts = mapping.desc.map((column) => cellOf(row, column).trim()).filter(Boolean);
    const description = cleanDescription(texts.join(' - '));
    const amount = r2(amountOf(row));
    if (!amount || !Number.isFinite(amount) || isBalance(description)) continue;
    const id = cellOf(row, mapping.id).trim();
    movements.push({
      date,
      amount,
      description,
      fitid: id ? `${mapping.id}:${id}` : null,
      installment: mapping.part === undefined ? null : installmentIn(cellOf(row, mapping.part)),
    });
  }
  return withoutRepeats(movements, latest);
}

/** A second table with the latest movements may show again what stands in the first. */
function withoutRepeats(movements: Movement[], latest: number): Movement[] {
  if (latest >= movements.length) return movements;
  const textOf = ({ date, amount, description }: Movement) => [date, amount, description].join('|');
  const first = movements.slice(0, latest);
  const known = new Set(first.map(textOf));
  return [...first, ...movements.slice(latest).filter((movement) => !known.has(textOf(movement)))];
}
