import { diffDays, fmtBR, type Day } from '@/lib/format/dates';
import { centsStr } from '@/lib/format/numbers';

import type { RatesSnapshot } from './rates';

/** 14,90% */
export const pct = (rate?: number | null): string =>
  typeof rate === 'number' && Number.isFinite(rate) ? `${centsStr(rate)}%` : '—';

export const brDate = (day?: Day | null): string => (day ? fmtBR(day) : '—');

/** What the lessons say of the rates: see `fill`. */
export const lessonValues = ({ selic, cdi, ipca, date }: RatesSnapshot): Record<string, string> => ({
  selic: pct(selic),
  cdi: pct(cdi),
  ipca: pct(ipca),
  data: brDate(date),
});

/** Whole days since they were fetched; null when they never were. */
export const ratesAgeDays = ({ fetchedAt }: RatesSnapshot, now = Date.now()): number | null =>
  fetchedAt === null ? null : Math.floor((now - fetchedAt) / 86_400_000);

const MOST_DAYS = 45;

/** The backend, too, may have had nothing newer for a while: then only the date of the rates tells. */
export const mayBeOutdated = (rates: RatesSnapshot, today: Day): boolean =>
  (ratesAgeDays(rates) ?? 0) > MOST_DAYS || (rates.date !== null && diffDays(today, rates.date) > MOST_DAYS);
