import { monthReport, type MonthFigures } from '@/lib/cobrancas/monthReport';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import { dayIn, dayOfMonth, monthOf, type Month } from '@/lib/format/months';

import { lastYearMonth } from './yoy';

/** What came in on a day beside its visits: `useExtraIn` gives it. */
type ExtraOn = (day: Day) => number;

/**
 * The same month a year earlier. The current month is compared with as many days of it as have passed, any other with
 * all of it.
 */
export function yearBefore(
  appts: readonly Appointment[],
  month: Month,
  today: Day,
  extraOn: ExtraOn,
): MonthFigures {
  const before = lastYearMonth(month);
  const last = dayIn(before, monthOf(today) === month ? dayOfMonth(today) : 31);
  return figuresOf(appts, daysOf(before, 1, dayOfMonth(last)), extraOn);
}

/** What a month brought in each week: from the 1st on, and the last days from the 29th. Together all that it received. */
export const receivedByWeek = (appts: readonly Appointment[], month: Month, extraOn: ExtraOn): number[] =>
  [1, 8, 15, 22, 29].map((first) => figuresOf(appts, daysOf(month, first, first + 6), extraOn).received);

function figuresOf(appts: readonly Appointment[], days: Day[], extraOn: ExtraOn): MonthFigures {
  const [first = '', last = ''] = [days[0], days.at(-1)];
  const visits = appts.filter(({ date }) => date >= first && date <= last);
  return monthReport([], visits, monthOf(first), sum(days.map(extraOn)));
}

const daysOf = (month: Month, from: number, to: number): Day[] =>
  Array.from({ length: Math.min(to, dayOfMonth(dayIn(month, 31))) - from + 1 }, (_, after) =>
    dayIn(month, from + after),
  );
