import type { Content } from '@/lib/data/documents/documentOperations';
import { stableUuid } from '@/lib/data/stableUuid';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { addMonths, monthOf, type Month } from '@/lib/format/months';

import { OTHERS } from './categories';
import { daysBetween } from './days';
import { amountOf } from './entries';
import type { FinBill, FinTransaction } from './records';

type BillStatus = 'atrasada' | 'hoje' | 'breve' | 'futura';

/** The payment of one due date: the entry, and the bill after it. */
export interface BillPayment {
  tx: Content<FinTransaction> & { id: string };
  next: FinBill;
}

export function nextDueAfter({ recurrence, nextDue }: FinBill): Day {
  if (recurrence === 'semanal') return addDays(nextDue, 7);
  return addMonths(nextDue, recurrence === 'anual' ? 12 : 1);
}

export function billStatus({ nextDue, remindDays }: FinBill, today: Day): BillStatus {
  const days = daysBetween(today, nextDue);
  if (days < 0) return 'atrasada';
  if (days === 0) return 'hoje';
  return days <= Math.max(remindDays, 3) ? 'breve' : 'futura';
}

/** The bills of the next days and all that are late, by due date. */
export function billsDue(bills: readonly FinBill[], today: Day, horizon = 7): FinBill[] {
  const until = addDays(today, horizon);
  return bills
    .filter(({ active, nextDue }) => active && nextDue <= until)
    .sort((a, b) => compare(a.nextDue, b.nextDue));
}

/** Those whose day has passed. */
export const overdueBills = <Bill extends Pick<FinBill, 'active' | 'nextDue'>>(
  bills: readonly Bill[],
  today: Day,
): Bill[] => bills.filter(({ active, nextDue }) => active && nextDue < today);

/** What all bills that come again take out of an average month, in reais. */
export const monthlyCommitted = (bills: readonly FinBill[]): number =>
  sum(
    bills.filter(({ active }) => active).map(({ amount, recurrence }) => (amount * A_YEAR[recurrence]) / 12),
  );

const A_YEAR: Record<FinBill['recurrence'], number> = { unica: 0, semanal: 52, mensal: 12, anual: 1 };

/** Whoever or whatever pays a due date, on whichever phone: it is one payment. */
export const paymentText = ({ id, nextDue }: Pick<FinBill, 'id' | 'nextDue'>): string => `${id}|${nextDue}`;

export function payBill(
  bill: FinBill,
  day: Day,
  amount = bill.amount,
  accountId = bill.accountId ?? null,
): BillPayment {
  return {
    tx: {
      id: stableUuid(paymentText(bill)),
      date: day,
      description: bill.name,
      amount,
      type: 'despesa',
      category: bill.category || OTHERS,
      accountId,
      toAccountId: null,
      cardId: null,
      billId: bill.id,
      paid: true,
      scope: bill.scope,
    },
    next: bill.recurrence === 'unica' ? { ...bill, active: false } : { ...bill, nextDue: nextDueAfter(bill) },
  };
}

/** What the bills come to whose next day lies in a month. */
export const dueIn = (bills: readonly FinBill[], month: Month): number =>
  sum(bills.filter(({ active, nextDue }) => active && monthOf(nextDue) === month).map(amountOf));
