import { useMemo } from 'react';

import { useIsWhole } from '@/lib/data/sync/syncState';
import { addDays } from '@/lib/format/dates';
import { useToday } from '@/lib/format/useNow';

import { dayReport, monthTotal, type DayReport } from './dayReport';
import { sales } from './stores';

export interface SalesDay extends DayReport {
  /** What the day before and the month so far brought in. */
  yesterday: number;
  month: number;
}

/** How the shop does today; null until its sales are known. */
export function useSalesDay(): SalesDay | null {
  const { items, ready } = sales.use();
  const isKnown = useIsWhole(ready);
  const today = useToday();
  return useMemo(
    () =>
      isKnown
        ? {
            ...dayReport(items, today),
            yesterday: dayReport(items, addDays(today, -1)).total,
            month: monthTotal(items, today.slice(0, 7)),
          }
        : null,
    [isKnown, items, today],
  );
}
