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
export type SharedMonth = AccountantReport & {
  closedAt: string | null;
  /** Its rows would have made the page too long. */
  isCut?: true;
};

/** When a month was closed, if it was. */
export type ClosingTimes = ReadonlyMap<Month, string>;

const PUBLISHED = 12;
const WITH_ROWS = 3;
/** Of the whole as text. The backend takes a million characters, and puts blanks between the fields. */
const LONGEST = 850_000;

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
    months: withinLength(months.filter((month, place) => place === 0 || !isEmpty(month))),
  };
}

/** The oldest rows go first. */
function withinLength(months: SharedMonth[]): SharedMonth[] {
  let left = LONGEST - JSON.stringify(months.map((month) => ({ ...month, rows: [] }))).length;
  return months.map((month) => {
    left -= JSON.stringify(month.rows).length;
    return left < 0 && month.rows.length > 0 ? { ...month, rows: [], isCut: true } : month;
  });
}

export const hasCut = ({ months }: AccountantShareData): boolean => months.some(({ isCut }) => isCut);

const isEmpty = ({ summary }: SharedMonth): boolean =>
  [summary.revenue, summary.expenses, summary.attended, summary.salesCount, summary.personalOut].every(
    (figure) => figure === 0,
  );

export const shareUrl = (base: string, token: string): string => `${base}/contabil/${token}`;
