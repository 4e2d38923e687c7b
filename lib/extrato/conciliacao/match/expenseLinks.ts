import type { ImportContext } from '../records';

import { centsOf, dayNumber, indexByAmount } from './amountIndex';
import type { Finds } from './finder';
import { typedRoughly, typedText } from './typedRoughly';

/** A card's slip may be booked a weekend later. */
export const DAYS = 3;

/** Expenses of the business that were typed when they were paid. The line tells only from which account that was. */
export function expenseLinks({ expenses, txs }: Pick<ImportContext, 'expenses' | 'txs'>): Finds {
  const linked = new Set(txs.map(({ matchRef }) => matchRef));
  const near = indexByAmount(
    expenses.filter(({ id }) => !linked.has(`expense:${id}`)),
    ({ value }) => -value,
    ({ date }) => date,
  );
  return (line, offer) => {
    const { row, type } = line;
    // Savings are no expense.
    if (row.amount >= 0 || type === 'transferencia') return;
    const day = dayNumber(row.date);
    const exactly = near(row.amount, day - DAYS, day + DAYS);
    for (const found of [...exactly, ...typedRoughly(line, near)]) {
      const { id, category, description, value, date } = found.item;
      const target = {
        kind: 'expense' as const,
        ids: [id],
        label: () => `Despesa: ${typedText(description || category, { amount: value, date }, row)}`,
        becomes: { scope: 'negocio' as const },
      };
      const sign = exactly.includes(found) ? 'expense of the business' : 'typed roughly';
      offer(target, {
        sign,
        days: Math.abs(day - found.day),
        cents: Math.abs(centsOf(value) + centsOf(row.amount)),
      });
    }
  };
}
