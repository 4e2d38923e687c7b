/*
 * Gives the screens the report of a week and the summary of a day, worked out from the life
 * records. Both open the records first and reckon with the result alone, and work again only when
 * the records, or the first day of the week, change.
 */
import { useMemo } from 'react';

import type { Day } from '@/lib/format/dates';
import { openRecords } from '@/lib/life/lifeRecords';
import { useLifeRecords } from '@/lib/life/useLifeRecords';
import { weekLife } from '@/lib/life/week';

import { daySummary } from './daySummary';
import { weeklyReport } from './weeklyReport';

// Both are null until all records were read. A locked area adds nothing to them: `locked` names it.

export function useWeek(from: Day) {
  const records = useLifeRecords();
  return useMemo(() => {
    if (!records) return null;
    const open = openRecords(records);
    const report = weeklyReport(open, from);
    // Business and household are read from the same opened records, so they agree on what is
    // locked.
    return { report, household: weekLife(from, open), locked: open.locked, name: open.profile.name };
  }, [records, from]);
}

/**
 * Takes no day: `today` comes with the records, so the summary moves on when they do.
 */
export function useDaySummary() {
  const records = useLifeRecords();
  return useMemo(() => {
    if (!records) return null;
    const open = openRecords(records);
    const { today, bills, locked, profile } = open;
    return { summary: daySummary(open, today, bills), locked, name: profile.name };
  }, [records]);
}
