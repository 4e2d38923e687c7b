import { shiftMonth, type Month } from '@/lib/format/months';

/** The change against a year ago, or another time before, in whole percent. Null with nothing to compare. */
export const yoy = (current: number, before: number): number | null =>
  before > 0 ? Math.round(((current - before) / before) * 100) : null;

export const lastYearMonth = (month: Month): Month => shiftMonth(month, -12);
