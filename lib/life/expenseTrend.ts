import { shiftMonth, type Month } from '@/lib/format/months';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinTransaction } from '@/lib/pessoal/records';

import type { CategoryTrend } from './records';

/** What the household spent on each category, the largest first, beside the month before. */
export function expenseTrend(txs: readonly FinTransaction[], month: Month): CategoryTrend[] {
  const before = monthSummary(txs, shiftMonth(month, -1), 'pessoal').byCategory;
  const prev = new Map(before.map(({ category, total }) => [category, total]));
  return monthSummary(txs, month, 'pessoal').byCategory.map((one) => ({
    ...one,
    prev: prev.get(one.category) ?? 0,
  }));
}
