import type { Draft } from '@/lib/data/documents/documentOperations';
import { stableIds } from '@/lib/data/stableUuid';
import type { Day } from '@/lib/format/dates';
import { dayIn, monthCaption, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { incomeOf } from '@/lib/negocio/dinheiro/incomeOf';
import { ALWAYS } from '@/lib/negocio/dinheiro/period';
import { withoutExamples, type MoneyRecords } from '@/lib/negocio/dinheiro/records';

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

/** Who never set anything may have no business, and no monthly tax to pay. */
export const paysDas = ({ id, meiEnabled }: FinSettings, records: MoneyRecords): boolean =>
  meiEnabled && (!!id || records.txs.some(isDas) || incomeOf(withoutExamples(records), ALWAYS).total > 0);

export function dasStatus(
  { dasDay, dasValue }: FinSettings,
  entries: readonly FinTransaction[],
  bills: readonly FinBill[],
  today: Day,
): DasStatus {
  const month = monthOf(today);
  const open = openMonth(
    entries.filter(({ paid }) => paid),
    month,
  );
  const bill = dasBill(bills, open);
  const due = bill?.nextDue ?? dayIn(open, dasDay);
  return {
    due,
    paid: monthOf(due) > month,
    daysLeft: daysBetween(today, due),
    late: today > due,
    value: bill?.amount ?? dasValue,
    bill,
  };
}

/**
 * The month whose tax is the next to pay. Who has left out a month is late with the last one: the next payment is for it,
 * and so on, until a month has two.
 */
export function openMonth(entries: readonly FinTransaction[], month: Month): Month {
  const paid = entries
    .filter(isDas)
    .map(({ date }) => monthOf(date))
    .filter((one) => one <= month)
    .sort()
    .reduce<Month | null>((before, one) => (before && before < one ? nextOpen(before, one) : one), null);
  return paid ? nextOpen(paid, month) : month;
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
  description: `${DAS} ${monthCaption(month)}`,
  amount,
  type: 'despesa',
  category: DAS,
  accountId,
  paid: true,
  scope: 'negocio',
});
