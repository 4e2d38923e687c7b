import type { Day } from '@/lib/format/dates';
import { dayIn, dayOfMonth, monthOf, type Month } from '@/lib/format/months';

import type { MoneyRecords } from '../dinheiro/records';
import { shownIncome } from '../dinheiro/shownMoney';

import { monthReport, type MonthFigures } from './monthReport';
import { lastYearMonth } from './yoy';

/**
 * The same month a year earlier. The current month is compared with as many days of it as have passed, any other with
 * all of it.
 */
export function yearBefore(records: MoneyRecords, month: Month, today: Day): MonthFigures {
  const before = lastYearMonth(month);
  const last = monthOf(today) === month ? dayOfMonth(today) : 31;
  return monthReport([], records, { from: dayIn(before, 1), to: dayIn(before, last) });
}

/** What a month brought in each week: from the 1st on, and the last days from the 29th. Together all that it received. */
export const receivedByWeek = (records: MoneyRecords, month: Month): number[] =>
  [1, 8, 15, 22, 29].map((first) => {
    const week = { from: dayIn(month, first), to: dayIn(month, first + 6) };
    // February may have no fifth week.
    return first === dayOfMonth(week.from) ? shownIncome(records, week).total : 0;
  });
