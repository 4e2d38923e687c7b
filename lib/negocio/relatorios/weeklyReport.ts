import { addDays, type Day } from '@/lib/format/dates';

import type { MoneyRecords } from '../dinheiro/records';
import { worthOf } from '../dinheiro/worthOf';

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

export function weeklyReport(records: MoneyRecords, weekStart: Day): WeeklyReport {
  const [end, before] = [addDays(weekStart, 6), addDays(weekStart, -7)];
  const cur = rangeStats(records, weekStart, end);
  const prev = rangeStats(records, before, addDays(weekStart, -1));
  const byDay = Array.from({ length: 7 }, (_, later): DayValue => {
    const date = addDays(weekStart, later);
    return { date, value: worthOf(records, date).total };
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
