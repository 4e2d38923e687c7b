import { groupBy } from '@/lib/data/groupBy';
import { compare } from '@/lib/format/compare';
import { addDays, type Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import type { CardSale } from '../records';

/** What a card machine's provider pays out on one day, in reais. */
interface Payout {
  provider: string;
  date: Day;
  net: number;
}

interface Payouts {
  /** From today on, the earliest first. */
  expected: Payout[];
  /** Sales whose money should have come in the last weeks, and was in no statement. */
  missing: { count: number; net: number };
}

/** Whoever hasn't imported the statement by then doesn't mean to. */
const DAYS_BACK = 45;

export function openPayouts(cardSales: readonly CardSale[], today: Day): Payouts {
  const open = cardSales.filter(({ payoutTxId }) => !payoutTxId);
  const coming = open.filter(({ payoutDate }) => payoutDate >= today);
  const since = addDays(today, -DAYS_BACK);
  const late = open.filter(({ payoutDate }) => payoutDate < today && payoutDate >= since);
  return {
    expected: [...groupBy(coming, ({ provider, payoutDate }) => `${provider} ${payoutDate}`).values()]
      .map((sales) => ({ provider: sales[0].provider, date: sales[0].payoutDate, net: netOf(sales) }))
      .sort((a, b) => compare(a.date, b.date)),
    missing: { count: late.length, net: netOf(late) },
  };
}

const netOf = (sales: readonly CardSale[]): number => sum(sales.map(({ net }) => net));
