import type { Day } from '@/lib/format/dates';
import { sharedWith } from '@/lib/pessoal/contas/payment';
import { daysBetween } from '@/lib/pessoal/days';
import { isCardPayment, isDas, isOfExpense } from '@/lib/pessoal/entries';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { ImportContext, PreviewLine } from '../records';

/**
 * What an entry becomes that somebody had typed before its line came: the bank knows the amount, and where the money went
 * through. It keeps its category, unless the person has given the line another one.
 */
export const notedPayment = (
  entry: FinTransaction,
  { row, category, scope }: PreviewLine,
  { accountId = null, cardId = null }: Pick<ImportContext, 'accountId' | 'cardId'>,
  batchId: string,
): FinTransaction => ({
  ...entry,
  paid: true,
  date: keepsDay(entry) ? entry.date : dayOf(entry, row),
  amount: Math.abs(row.amount),
  category: entry.category && category,
  scope,
  accountId: cardId ? null : accountId,
  cardId: cardId ?? entry.cardId,
  importId: row.key,
  // The monthly tax is no bill of the list. An expense of the business counts by itself, whatever it has paid.
  matchRef: entry.billId && !isOfExpense(entry) ? `bill:${entry.billId}` : (entry.matchRef ?? null),
  batchId: entry.batchId || batchId,
});

/** When it was: the bank's day, unless that is only a night off. */
export const dayOf = (typed: { date: Day }, { date }: { date: Day }): Day =>
  Math.abs(daysBetween(typed.date, date)) <= 1 ? typed.date : date;

/** Bills and taxes belong to the month for which they were noted. */
const keepsDay = (entry: FinTransaction): boolean =>
  !!entry.billId || isDas(entry) || isCardPayment(entry) || !!sharedWith(entry);
