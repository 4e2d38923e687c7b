import type { Day } from '@/lib/format/dates';
import { monthOf, shiftMonth, type Month } from '@/lib/format/months';

import { accountantMonth, type AccountantInput, type AccountantReport } from './report';

/** What the page behind the accountant's link shows: stored as JSON, so its fields keep their names. */
export type AccountantShareData = {
  /** The moment at which it was made, in world time. */
  generated: string;
  /** Newest first. */
  months: SharedMonth[];
};

/** Only the latest months keep their rows. */
export type SharedMonth = AccountantReport & { closedAt: string | null };

/** When a month was closed, if it was. */
export type ClosingTimes = ReadonlyMap<Month, string>;

const PUBLISHED = 12;
const WITH_ROWS = 3;

/** This month and those before it. */
export const lastMonths = (day: Day | Month, count = PUBLISHED): Month[] =>
  Array.from({ length: count }, (_, back) => shiftMonth(monthOf(day), -back));

export function buildShare(
  records: Omit<AccountantInput, 'month'>,
  today: Day,
  withRows = WITH_ROWS,
  closings: ClosingTimes = new Map(),
): AccountantShareData {
  const months = lastMonths(today).map((month, place) => {
    const { summary, rows } = accountantMonth({ ...records, month });
    return { summary, rows: place < withRows ? rows : [], closedAt: closings.get(month) ?? null };
  });
  return {
    generated: new Date().toISOString(),
    months: months.filter((month, place) => place === 0 || !isEmpty(month)),
  };
}

const isEmpty = ({ summary }: SharedMonth): boolean =>
  [summary.revenue, summary.expenses, summary.attended, summary.salesCount, summary.personalOut].every(
    (figure) => figure === 0,
  );

export const shareUrl = (base: string, token: string): string => `${base}/contabil/${token}`;
