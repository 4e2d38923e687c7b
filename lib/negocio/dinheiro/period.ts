import type { Day } from '@/lib/format/dates';
import type { Month } from '@/lib/format/months';

/** A day, a month, a year ("2027"), or days from one to another, both included. */
export type Period = Day | Month | { from: Day; to: Day };

/** Every day begins with nothing. */
export const ALWAYS: Period = '';

export const isWithin = (period: Period, day: Day): boolean =>
  typeof period === 'string' ? day.startsWith(period) : day >= period.from && day <= period.to;
