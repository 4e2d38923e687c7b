import { dayNumber, indexByAmount } from './amountIndex';
import type { Finder } from './finder';
import type { ImportContext } from './records';

/** A card's slip may be booked a weekend later. */
const DAYS = 3;

/** Expenses of the business that were typed when they were paid. The line tells only from which account that was. */
export function expenseLinks({ expenses, existing }: ImportContext): Finder {
  const linked = new Set(existing.map(({ matchRef }) => matchRef));
  const near = indexByAmount(
    expenses.filter(({ id }) => !linked.has(`expense:${id}`)),
    ({ value }) => -value,
    ({ date }) => date,
  );
  return ({ row, type }, offer) => {
    // Savings are no expense.
    if (row.amount >= 0 || type === 'transferencia') return;
    const day = dayNumber(row.date);
    for (const { item, ...found } of near(row.amount, day - DAYS, day + DAYS)) {
      const { id, category, description } = item;
      const target = {
        kind: 'expense' as const,
        ids: [id],
        label: () => `Despesa: ${description || category} · já lançada`,
        becomes: { scope: 'negocio' as const },
      };
      offer(target, { sign: 'expense of the business', days: Math.abs(day - found.day) });
    }
  };
}
