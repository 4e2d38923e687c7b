import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { addMonths, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { dayOnInvoice, invoiceKey } from '@/lib/pessoal/invoices';
import type { FinCard } from '@/lib/pessoal/records';

import type { StatementLine } from '../records';

/**
 * Most invoices date each part of a purchase by the day of the purchase. The third of ten belongs to the invoice that it
 * came with, or all ten would count in the first month.
 */
export function inTheirMonth(
  rows: readonly StatementLine[],
  card?: FinCard,
  due?: Day | null,
): StatementLine[] {
  if (!card) return rows.map((row) => ({ ...row, date: addMonths(row.date, partsBefore(row)) }));
  const keyOf = (day: Day): Month => invoiceKey(day, card.closingDay, card.dueDay);
  const own = due ? monthOf(due) : invoiceOf(rows, keyOf);
  return rows.map((row) => {
    if (!row.installment) return row;
    const key = own ?? shiftMonth(keyOf(row.date), partsBefore(row));
    // Some banks have moved it already.
    return keyOf(row.date) === key ? row : { ...row, date: dayOnInvoice(row.date, key, card) };
  });
}

const partsBefore = ({ installment }: StatementLine): number => Number(installment?.split('/')[0] ?? 1) - 1;

/**
 * The invoice that a file without a due date is of: that of most things bought at once. Null where there are none, or
 * those of several months: then the parts are counted from the purchase.
 */
function invoiceOf(rows: readonly StatementLine[], keyOf: (day: Day) => Month): Month | null {
  const days = rows
    .filter(({ amount, installment }) => amount < 0 && !installment)
    .map(({ date }) => date)
    .sort();
  const last = days.at(-1);
  if (!last) return null;
  const recent = days.filter((day) => day > addDays(last, -35));
  if (recent.length < days.length * 0.8) return null;
  const counts = new Map<Month, number>();
  for (const day of recent) counts.set(keyOf(day), (counts.get(keyOf(day)) ?? 0) + 1);
  const [[key]] = [...counts].sort(([a, many], [b, more]) => more - many || compare(b, a)) as [
    [Month, number],
  ];
  return key;
}
