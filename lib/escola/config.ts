import type { Day } from '@/lib/format/dates';

/** What the money school reckons with: rules of the country, to be reviewed when they change. */
export const EDU_CONFIG = {
  /** When these rules and the lessons were last compared with the law. */
  reviewedAt: '2026-11-04' as Day,
  /** Percent of the month's leftover that is proposed to be saved. */
  defaultPct: 10,
  /** Months of expenses in the emergency reserve, for a MEI and for everybody else. */
  reserveMonthsAutonomo: 3,
  reserveMonthsDefault: 3,
  /** Income tax on the gain of fixed income: up to so many days held, this part of it. */
  irTable: [
    { days: 180, rate: 0.225 },
    { days: 360, rate: 0.2 },
    { days: 720, rate: 0.175 },
    { days: Infinity, rate: 0.15 },
  ],
  /** Up to this Selic, in percent a year, a savings account yields a part of it; above, a fixed 0.5 % a month. */
  poupancaSelicCut: 8.5,
  /** Custody of Treasury bonds: this part a year, once more reais than `b3FeeFreeUpTo` were invested. */
  b3Fee: 0.002,
  b3FeeFreeUpTo: 10_000,
  /** Reais that the deposit guarantee covers, per person and institution. */
  fgcPerCpf: 250_000,
  /** Numbers of the central bank's public series. */
  series: { selic: 432, cdi: 4389, ipca: 13522, tr: 226 },
} as const;

/** The part of a gain that goes to the income tax after so many days. */
export const irRate = (days: number): number =>
  EDU_CONFIG.irTable.find((row) => days <= row.days)?.rate ?? 0.15;
