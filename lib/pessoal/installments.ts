import type { Content } from '@/lib/data/documents/documentOperations';
import { roundCents } from '@/lib/format/money';
import { dayIn, dayOfMonth, monthOf, shiftMonth } from '@/lib/format/months';

import type { FinTransaction } from './records';

/** Splits a purchase over n months. The first part takes the cents that can't be shared out. */
export function installments(entry: Content<FinTransaction>, n: number): Content<FinTransaction>[] {
  if (n <= 1) return [entry];
  const part = partOf(entry.amount, n);
  return Array.from({ length: n }, (_, index) => ({
    ...entry,
    amount: index === 0 ? roundCents(entry.amount - part * (n - 1)) : part,
    date: dayIn(shiftMonth(monthOf(entry.date), index), dayOfMonth(entry.date)),
    installment: `${index + 1}/${n}`,
  }));
}

/** What each part but the first is, in reais. */
export const partOf = (amount: number, n: number): number =>
  // In whole cents: a tenth of 499,90 in reais comes out a trace below 49,99 and would lose a cent.
  Math.floor(Math.round(amount * 100) / n) / 100;
