import type { Day } from '@/lib/format/dates';
import { addMonths } from '@/lib/format/months';

import type { StatementLine } from '../records';

/**
 * Most invoices date each part of a purchase by the day of the purchase. The third of ten belongs two months later, or
 * all ten would count in the first month.
 */
export function inTheirMonth(rows: readonly StatementLine[], due?: Day | null): StatementLine[] {
  const last = rows.reduce((latest, { date }) => (date > latest ? date : latest), '');
  return rows.map((row) => {
    const later = Number(row.installment?.split('/')[0] ?? 1) - 1;
    if (due) return { ...row, date: chargedBy(due, row.date, later) };
    const date = addMonths(row.date, later);
    // Later than all others: this bank has moved it already.
    return later > 0 && date <= last ? { ...row, date } : row;
  });
}

/** So many months later, but no invoice holds what comes after it: the bank has moved it, or it was paid ahead. */
function chargedBy(due: Day, date: Day, months: number): Day {
  const charged = addMonths(date, months);
  return months > 0 && charged > due ? chargedBy(due, date, months - 1) : charged;
}
