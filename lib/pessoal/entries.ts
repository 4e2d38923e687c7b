import { roundCents } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { DAS, SAVED } from './categories';
import type { FinTransaction } from './records';

type Way = Pick<FinTransaction, 'cardId' | 'accountId' | 'type'>;

export const isCardPurchase = ({ cardId, accountId, type }: Way): boolean =>
  !!cardId && !accountId && type === 'despesa';

export const isCardPayment = ({ cardId, accountId, type }: FinTransaction): boolean =>
  !!cardId && !!accountId && type === 'despesa';

/** What a shop gave back on a card. */
export const isCardRefund = ({ cardId, accountId, type }: Way): boolean =>
  !!cardId && !accountId && type === 'receita';

export const isOnInvoice = (entry: Way): boolean => isCardPurchase(entry) || isCardRefund(entry);

/** What it adds to its invoice. */
export const amountOnInvoice = (entry: FinTransaction): number =>
  isCardRefund(entry) ? -entry.amount : entry.amount;

/**
 * Not so money that was put into a goal, or that pays an invoice, whose purchases count in their own month; nor the line of
 * an expense of the business, which counts by itself.
 */
export const isEarnedOrSpent = (entry: FinTransaction): boolean =>
  entry.category !== SAVED && !isCardPayment(entry) && !isOfExpense(entry);

/** Whether it is the bank's line of an expense that was noted in the business. */
export const isOfExpense = ({ matchRef }: Pick<FinTransaction, 'matchRef'>): boolean =>
  !!matchRef?.startsWith('expense:');

/** What a bank statement shows, and counts already with what it paid for, or as a payout of the card machine. */
const countedElsewhere = ({ matchRef }: FinTransaction): boolean =>
  /^(appt|sale|payout|package|gift|club|nota|expense):/.test(matchRef ?? '');

/**
 * Whether it is the "nota fiscal" of something sold: behind "nota:" stands the link that a bank line of it would have. It is
 * only a paper. The money counts with what was sold, whether it came yet or not, and has a line of its own.
 */
export const isNota = ({ matchRef }: Pick<FinTransaction, 'matchRef'>): boolean =>
  !!matchRef?.startsWith('nota:');

/** An entry as it counts now: see `liveEntries`. */
export interface LiveEntry extends FinTransaction {
  /** How much of it the records that it paid have brought. */
  elsewhere?: number;
}

/** What of an entry counts by itself, in reais. */
export const ownAmount = (entry: LiveEntry): number =>
  roundCents(entry.amount - (entry.elsewhere ?? (countedElsewhere(entry) ? entry.amount : 0)));

/** The monthly tax of a MEI. */
export const isDas = ({ type, category }: FinTransaction): boolean => type === 'despesa' && category === DAS;

export const isDasIn = (entry: FinTransaction, month: Month): boolean =>
  isDas(entry) && entry.date.startsWith(month);

export const amountOf = ({ amount }: { amount: number }): number => amount;
