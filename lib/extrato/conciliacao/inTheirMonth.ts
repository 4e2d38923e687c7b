import { addMonths } from '@/lib/format/months';

import type { StatementLine } from '../records';

/**
 * Most invoices date each part of a purchase by the day of the purchase. The third of ten belongs two months later, or
 * all ten would count in the first month.
 */
export function inTheirMonth(rows: readonly StatementLine[]): StatementLine[] {
  const last = rows.reduce((latest, { date }) => (date > latest ? date : latest), '');
  return rows.map((row) => {
    const part = Number(row.installment?.split('/')[0] ?? 1);
    const date = addMonths(row.date, part - 1);
    // Later than all others: this bank has moved it already.
    return part > 1 && date <= last ? { ...row, date } : row;
  });
}
