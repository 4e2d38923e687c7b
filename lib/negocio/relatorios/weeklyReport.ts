import type { Appointment, Client } from '@/lib/data/records';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';
import type { Sale } from '@/lib/loja/records';
import type { FinTransaction } from '@/lib/pessoal/records';

import { doneIn, salesIn, totalsOf, valuesOf } from './periods';
import { rangeStats, type RangeStats } from './rangeStats';
import { yoy } from './yoy';

/** What the visits and the sales of a day are worth, in reais. */
export interface DayValue {
  date: Day;
  value: number;
}

/** A week against the one before. */
export interface WeeklyReport {
  weekStart: Day;
  end: Day;
  cur: RangeStats;
  prev: RangeStats;
  /** In whole percent. */
  revenueDelta: number;
  byDay: DayValue[];
  /** Null when nothing came in. */
  best: DayValue | null;
}

export function weeklyReport(
  weekStart: Day,
  appts: readonly Appointment[],
  sales: readonly Sale[],
  txs: readonly FinTransaction[],
  clients: readonly Client[],
): WeeklyReport {
  const [end, before] = [addDays(weekStart, 6), addDays(weekStart, -7)];
  const cur = rangeStats(weekStart, end, appts, sales, txs, clients);
  const prev = rangeStats(before, addDays(weekStart, -1), appts, sales, txs, clients);
  const byDay = Array.from({ length: 7 }, (_, later): DayValue => {
    const date = addDays(weekStart, later);
    const day = { from: date, to: date };
    return { date, value: sum([valuesOf(doneIn(appts, day)), totalsOf(salesIn(sales, day))]) };
  });
  const best = byDay.reduce((top, day) => (day.value > top.value ? day : top));
  return {
    weekStart,
    end,
    cur,
    prev,
    revenueDelta: yoy(cur.revenue, prev.revenue) ?? (cur.revenue > 0 ? 100 : 0),
    byDay,
    best: best.value > 0 ? best : null,
  };
}
