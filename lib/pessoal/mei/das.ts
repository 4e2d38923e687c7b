import type { Draft } from '@/lib/data/documents/documentOperations';
import { stableIds } from '@/lib/data/stableUuid';
import type { Day } from '@/lib/format/dates';
import { dayIn, monthCaption, monthOf, shiftMonth } from '@/lib/format/months';

import { DAS } from '../categories';
import { daysBetween } from '../days';
import { isDasIn } from '../entries';
import type { FinSettings, FinTransaction } from '../records';

/** The monthly tax of a MEI. */
export interface DasStatus {
  /** This month's date, or the next month's once it is paid. */
  due: Day;
  paid: boolean;
  /** Below zero when it is late. */
  daysLeft: number;
  late: boolean;
  /** In reais. */
  value: number;
}

export function dasStatus(
  { dasDay, dasValue }: FinSettings,
  entries: readonly FinTransaction[],
  today: Day,
): DasStatus {
  const month = monthOf(today);
  const paid = entries.some((entry) => entry.paid && isDasIn(entry, month));
  const due = dayIn(shiftMonth(month, paid ? 1 : 0), dasDay);
  return { due, paid, daysLeft: daysBetween(today, due), late: today > due, value: dasValue };
}

/** The tax of this month, paid today: on whichever phone that is noted, it is one entry. */
export const dasPayment = (
  amount: number,
  accountId: string | null,
  entries: readonly FinTransaction[],
  date: Day,
): Draft<FinTransaction> => ({
  id: stableIds(entries)(`das|${monthOf(date)}`),
  date,
  description: `${DAS} ${monthCaption(monthOf(date))}`,
  amount,
  type: 'despesa',
  category: DAS,
  accountId,
  paid: true,
  scope: 'negocio',
});
