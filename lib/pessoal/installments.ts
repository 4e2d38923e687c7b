import type { Content } from '@/lib/data/documents/documentOperations';
import { dayIn, dayOfMonth, monthOf, shiftMonth } from '@/lib/format/months';

import type { FinTransaction } from './records';

/** Splits a purchase over n months. The first part takes the cents that can't be shared out. */
export function installments(entry: Content<FinTransaction>, n: number): Content<FinTransaction>[] {
  if (n <= 1) return [entry];
  // In whole cents: a tenth of 499,90 in reais comes out a trace below 49,99 and would lose a cent.
  const cents = Math.round(entry.amount * 100);
  const part = Math.floor(cents / n);
  return Array.from({ length: n }, (_, index) => ({
    ...entry,
    amount: (index === 0 ? cents - part * (n - 1) : part) / 100,
    date: dayIn(shiftMonth(monthOf(entry.date), index), dayOfMonth(entry.date)),
    installment: `${index + 1}/${n}`,
  }));
}
