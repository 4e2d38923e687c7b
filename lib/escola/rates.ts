import type { Day } from '@/lib/format/dates';

/** The country's reference rates, in percent a year. What isn't known is null. */
export interface RatesSnapshot {
  selic: number | null;
  cdi: number | null;
  /** Inflation of the last 12 months. */
  ipca: number | null;
  /** Percent a month: what a savings account yields on top. */
  tr: number | null;
  /** Of the Selic. */
  date: Day | null;
  /** In milliseconds. */
  fetchedAt: number | null;
}

export const NO_RATES: RatesSnapshot = {
  selic: null,
  cdi: null,
  ipca: null,
  tr: null,
  date: null,
  fetchedAt: null,
};
