import type { Draft } from '@/lib/data/documents/documentOperations';
import { stableIds } from '@/lib/data/stableUuid';
import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { dayIn, monthCaption, monthOf, shiftMonth, type Month } from '@/lib/format/months';

import { DAS } from '../categories';
import { daysBetween } from '../days';
import { isDas } from '../entries';
import type { FinBill, FinSettings, FinTransaction } from '../records';

import { isDasBill } from './tax';

/** The monthly tax of a MEI. */
export interface DasStatus {
  /** Of the oldest one that is open: next month's, once this month's is paid. */
  due: Day;
  /** Whether this month's is. */
  paid: boolean;
  /** Below zero when it is late. */
  daysLeft: number;
  late: boolean;
  /** In reais. */
  value: number;
  /** For who keeps it as a bill: paying one pays the other. */
  bill?: FinBill;
}

export function dasStatus(
  settings: FinSettings,
  entries: readonly FinTransaction[],
  bills: readonly FinBill[],
  today: Day,
): DasStatus {
  const month = monthOf(today);
  const open = openMonth(
    entries.filter(({ paid }) => paid),
    settings,
    month,
  );
  const bill = dasBill(bills, open);
  const due = bill?.nextDue ?? dayIn(open, settings.dasDay);
  return {
    due,
    paid: monthOf(due) > month,
    daysLeft: daysBetween(today, due),
    late: today > due,
    value: bill?.amount ?? settings.dasValue,
    bill,
  };
}

/** The month whose tax is the next to pay. */
export function openMonth(
  entries: readonly FinTransaction[],
  { dasDay }: Pick<FinSettings, 'dasDay'>,
  month: Month,
): Month {
  const paid = entries
    .filter((entry) => isDas(entry) && monthOf(entry.date) <= month)
    .sort((a, b) => compare(a.date, b.date))
    .reduce<Month | null>((before, entry) => monthPaid(entry, before, dasDay), null);
  return paid ? nextOpen(paid, month) : month;
}

/**
 * The month that a payment is for, which no bank tells. After one was left out it is for that one if it comes long before the
 * own is due. So who pays each a month late still owes the last, and who pays on time again is late no more.
 */
function monthPaid({ date, description }: FinTransaction, before: Month | null, dasDay: number): Month {
  const own = monthOf(date);
  const last = shiftMonth(own, -1);
  if (description === nameOf(last)) return before && before > last ? before : last;
  if (!before || before >= last) return own;
  return daysBetween(date, dayIn(own, dasDay)) > 10 ? last : own;
}

/** After the last month that was paid: none is asked for that is older than a month. */
function nextOpen(paid: Month, now: Month): Month {
  const [next, last] = [shiftMonth(paid, 1), shiftMonth(now, -1)];
  return next > last ? next : last;
}

/** The bill that stands for the tax of a month. */
export const dasBill = (bills: readonly FinBill[], month: Month): FinBill | undefined =>
  bills.find(
    (bill) =>
      bill.active && isDasBill(bill) && (bill.recurrence === 'mensal' || monthOf(bill.nextDue) === month),
  );

const nameOf = (month: Month): string => `${DAS} ${monthCaption(month)}`;

/** The tax of a month, paid today: on whichever phone that is noted, it is one entry. */
export const dasPayment = (
  month: Month,
  amount: number,
  accountId: string | null,
  entries: readonly FinTransaction[],
  date: Day,
): Draft<FinTransaction> => ({
  id: stableIds(entries)(`das|${month}`),
  date,
  description: nameOf(month),
  amount,
  type: 'despesa',
  category: DAS,
  accountId,
  paid: true,
  scope: 'negocio',
});
