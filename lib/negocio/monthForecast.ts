import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { expectedIn } from './dinheiro/expectedIn';
import type { MoneyRecords } from './dinheiro/records';
import { monthReport } from './relatorios/monthReport';

/** How a month goes on, in reais. */
export interface MonthForecast {
  /** What came in, and what is still to be paid: the same figures as in the report of the month. */
  received: number;
  pending: number;
  /** What the visits to come will bring. */
  scheduled: number;
  forecast: number;
  goal: number;
  /** How much of the goal is received, from 0 to 1. */
  pct: number;
  /** What the forecast lacks to reach the goal. */
  missing: number;
}

export function monthForecast(records: MoneyRecords, month: Month, goal = 0): MonthForecast {
  const { received, pending } = monthReport([], records, month);
  const scheduled = expectedIn(records, month).total;
  const forecast = sum([received, pending, scheduled]);
  return {
    received,
    pending,
    scheduled,
    forecast,
    goal,
    pct: goal > 0 ? Math.min(1, received / goal) : 0,
    missing: Math.max(0, sum([goal, -forecast])),
  };
}
