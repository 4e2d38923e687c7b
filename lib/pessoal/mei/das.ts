import type { Day } from '@/lib/format/dates';
import { dayIn, monthOf, shiftMonth } from '@/lib/format/months';

import { DAS } from '../categories';
import { daysBetween } from '../days';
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
  entries: FinTransaction[],
  today: Day,
): DasStatus {
  const month = monthOf(today);
  const paid = entries.some(
    (entry) =>
      entry.paid && entry.type === 'despesa' && entry.category === DAS && entry.date.startsWith(month),
  );
  const due = dayIn(shiftMonth(month, paid ? 1 : 0), dasDay);
  return { due, paid, daysLeft: daysBetween(today, due), late: today > due, value: dasValue };
}
