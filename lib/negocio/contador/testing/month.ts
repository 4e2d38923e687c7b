import type { AccountantReport, AccountantSummary } from '../report';
import type { AccountantRow } from '../rows';

/** A report for tests, which name only the figures that they are about. */
export const report = (
  figures: Partial<AccountantSummary> = {},
  rows: AccountantRow[] = [],
): AccountantReport => ({
  summary: {
    month: '2026-03',
    services: 0,
    servicesOpen: 0,
    attended: 0,
    store: 0,
    storeOpen: 0,
    salesCount: 0,
    cogs: 0,
    byMethod: {},
    otherIncome: 0,
    revenue: 0,
    expenses: 0,
    profit: 0,
    das: 0,
    personalIn: 0,
    personalOut: 0,
    ytd: 0,
    meiLimit: 81_000,
    meiPct: 0,
    ...figures,
  },
  rows,
});
