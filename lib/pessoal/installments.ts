import type { Content } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { addMonths, shiftMonth } from '@/lib/format/months';

import { dayOnInvoice, invoiceKey } from './invoices';
import type { FinCard, FinTransaction } from './records';

/**
 * Splits a purchase over n months, one part for each of the card's invoices. The first part takes the cents that can't be
 * shared out.
 */
export function installments(
  entry: Content<FinTransaction>,
  n: number,
  card?: FinCard,
): Content<FinTransaction>[] {
  if (n <= 1) return [entry];
  const first = card && invoiceKey(entry.date, card.closingDay, card.dueDay);
  const dateOf = (index: number): Day =>
    // The 31st is the last day of a shorter month, which may still be on the invoice before.
    first && index > 0
      ? dayOnInvoice(entry.date, shiftMonth(first, index), card)
      : addMonths(entry.date, index);
  const part = partOf(entry.amount, n);
  return Array.from({ length: n }, (_, index) => ({
    ...entry,
    amount: index === 0 ? roundCents(entry.amount - part * (n - 1)) : part,
    date: dateOf(index),
    installment: `${index + 1}/${n}`,
  }));
}

/** What each part but the first is, in reais. */
export const partOf = (amount: number, n: number): number =>
  // In whole cents: a tenth of 499,90 in reais comes out a trace below 49,99 and would lose a cent.
  Math.floor(Math.round(amount * 100) / n) / 100;
