import { monthReport, type MonthFigures } from '@/lib/cobrancas/monthReport';
import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { dayIn, dayOfMonth, monthOf, type Month } from '@/lib/format/months';

import { doneIn, valuesOf } from './periods';
import { lastYearMonth } from './yoy';

/**
 * The same month a year earlier, by its visits alone. The current month is compared with as many days of it as have
 * passed, any other with all of it.
 */
export function yearBefore(appts: readonly Appointment[], month: Month, today: Day): MonthFigures {
  const before = lastYearMonth(month);
  const last = dayIn(before, monthOf(today) === month ? dayOfMonth(today) : 31);
  return monthReport(
    [],
    appts.filter(({ date }) => date <= last),
    before,
  );
}

/** What the paid visits of a month brought in each week: from the 1st on, and the last days from the 29th. */
export function paidByWeek(appts: readonly Appointment[], month: Month): number[] {
  const paid = doneIn(appts, { from: `${month}-01`, to: `${month}-31` }).filter(
    ({ payment }) => payment === 'Pago',
  );
  return [0, 1, 2, 3, 4].map((week) =>
    valuesOf(paid.filter(({ date }) => Math.floor((dayOfMonth(date) - 1) / 7) === week)),
  );
}
