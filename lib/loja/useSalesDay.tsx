import { useMemo } from 'react';

import { addDays, type Day } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';

import { dayReport, monthTotal, type DayReport } from './dayReport';
import { sales } from './stores';

export interface SalesDay extends DayReport {
  today: Day;
  /** What the day before and the month so far brought in. */
  yesterday: number;
  month: number;
}

/** How the shop does today. */
export function useSalesDay(): SalesDay {
  const { items } = sales.use();
  const today = useToday();
  return useMemo(
    () => ({
      ...dayReport(items, today),
      today,
      yesterday: dayReport(items, addDays(today, -1)).total,
      month: monthTotal(items, today.slice(0, 7)),
    }),
    [items, today],
  );
}
