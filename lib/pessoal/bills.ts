import type { Content } from '@/lib/data/records';
import { stableUuid } from '@/lib/data/stableUuid';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { addMonths, dayIn, monthOf } from '@/lib/format/months';

import { OTHERS } from './categories';
import { daysBetween } from './days';
import { amountOf } from './entries';
import { paidAs } from './mei/tax';
import type { FinBill, FinTransaction } from './records';

type BillStatus = 'atrasada' | 'hoje' | 'breve' | 'futura';

/** The payment of one due date: the entry, and the bill after it. */
export interface BillPayment {
  tx: Content<FinTransaction> & { id: string };
  next: FinBill;
}

type Due = Pick<FinBill, 'recurrence' | 'nextDue'>;

export function nextDueAfter({ recurrence, nextDue }: Due): Day {
  if (recurrence === 'semanal') return addDays(nextDue, 7);
  return addMonths(nextDue, recurrence === 'anual' ? 12 : 1);
}

/** A bill that nobody marked as paid for years would fill every list. */
const MOST = 120;

/** The days until `end` on which a bill is due, as often as it comes again. */
export function dueDays(bill: Due, end: Day): Day[] {
  const days: Day[] = [];
  for (let day = bill.nextDue; day <= end && days.length < MOST;) {
    days.push(day);
    if (bill.recurrence === 'unica') break;
    day = nextDueAfter({ ...bill, nextDue: day });
  }
  return days;
}

/** The bills until `end`, each as often as it is due. What was missed before today counts once: it is paid once. */
export const dueUntil = (bills: readonly FinBill[], today: Day, end: Day): FinBill[] =>
  bills
    .filter(({ active }) => active)
    .flatMap((bill) =>
      dueDays(bill, end)
        .filter((day) => day === bill.nextDue || day >= today)
        .map((nextDue) => ({ ...bill, nextDue })),
    );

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

export interface BillsToPay {
  /** By due date. */
  open: FinBill[];
  late: number;
  /** What is due in the month of today, in reais. */
  ofMonth: number;
}

export function billsToPay(bills: readonly FinBill[], today: Day): BillsToPay {
  const open = bills.filter(({ active }) => active).sort((a, b) => compare(a.nextDue, b.nextDue));
  const month = monthOf(today);
  const ofMonth = dueUntil(open, today, dayIn(month, 31)).filter(({ nextDue }) => monthOf(nextDue) === month);
  return { open, late: overdueBills(open, today).length, ofMonth: sum(ofMonth.map(amountOf)) };
}

/** What all bills that come again take out of an average month, in reais. */
export const monthlyCommitted = (bills: readonly FinBill[]): number =>
  sum(
    bills.filter(({ active }) => active).map(({ amount, recurrence }) => (amount * A_YEAR[recurrence]) / 12),
  );

const A_YEAR: Record<FinBill['recurrence'], number> = { unica: 0, semanal: 52, mensal: 12, anual: 1 };

type DueState = Pick<FinBill, 'nextDue' | 'active' | 'barcode' | 'paidBarcode'>;

/** What a payment changes in a bill. */
export const dueState = ({ nextDue, active, barcode, paidBarcode }: DueState): DueState => ({
  nextDue,
  active,
  barcode,
  paidBarcode,
});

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
      category: paidAs(bill) ?? OTHERS,
      accountId,
      toAccountId: null,
      cardId: null,
      billId: bill.id,
      paid: true,
      scope: bill.scope,
    },
    next:
      bill.recurrence === 'unica'
        ? { ...bill, active: false }
        : // Each due date has a boleto of its own: the old one would be paid twice.
          {
            ...bill,
            nextDue: nextDueAfter(bill),
            ...((bill.barcode || bill.paidBarcode) && { barcode: null, paidBarcode: bill.barcode }),
          },
  };
}

/**
 * What changes in a bill when its latest payment was none after all: it is due again. Null for an older payment, and where a
 * bill that pays itself would pay again at once.
 */
export function reopened(
  bill: FinBill,
  payment: FinTransaction,
  entries: readonly FinTransaction[],
  today: Day,
): Partial<DueState> | null {
  const open = dueAgain(bill, payment, entries);
  return open && bill.autoPay && open.nextDue <= today ? null : open;
}

function dueAgain(
  bill: FinBill,
  payment: FinTransaction,
  entries: readonly FinTransaction[],
): (Partial<DueState> & Pick<FinBill, 'nextDue'>) | null {
  const isOf = (entry: FinTransaction) => entry.billId === bill.id && entry.id !== payment.id;
  if (payment.billId !== bill.id) return null;
  if (entries.some((entry) => isOf(entry) && entry.createdAt > payment.createdAt)) return null;
  if (bill.recurrence === 'unica') return { nextDue: bill.nextDue, active: true };
  const open = { active: true, ...(bill.paidBarcode && { barcode: bill.paidBarcode, paidBarcode: null }) };
  if (bill.recurrence === 'semanal') return { nextDue: addDays(bill.nextDue, -7), ...open };
  const before = addMonths(bill.nextDue, bill.recurrence === 'anual' ? -12 : -1);
  // A bill of the 31st is due on the 28th of February, and on that day in March: its payment knows the day before.
  const days = [31, 30, 29, 28].map((day) => dayIn(monthOf(before), day));
  const known = days.find((nextDue) => stableUuid(paymentText({ id: bill.id, nextDue })) === payment.id);
  return { nextDue: known ?? before, ...open };
}
