import type { Day } from '@/lib/format/dates';
import { roundCents } from '@/lib/format/money';
import { roundQty } from '@/lib/format/quantity';
import { salesTotal } from '@/lib/negocio/dinheiro/worthOf';

import { costOf } from './cart';
import type { Sale } from './records';

/** Amounts in reais. */
export interface DayReport {
  /** Sales that were not canceled, paid or not. */
  count: number;
  total: number;
  cost: number;
  profit: number;
  /** What a sale brought in on average. */
  ticket: number;
  /** What brought in most, before discounts. */
  top: BestSeller[];
}

interface BestSeller {
  name: string;
  qty: number;
  total: number;
}

const MOST_SELLERS = 5;

export function dayReport(sales: Sale[], day: Day): DayReport {
  const sold = sales.filter(({ date, canceled }) => date === day && !canceled);
  const total = salesTotal(sold);
  const cost = costOf(sold.flatMap(({ items }) => items));
  return {
    count: sold.length,
    total,
    cost,
    profit: roundCents(total - cost),
    ticket: sold.length === 0 ? 0 : roundCents(total / sold.length),
    top: bestSellers(sold),
  };
}

/** What the sales of a month (AAAA-MM) bring in, paid or not. */
export const monthTotal = (sales: Sale[], month: string): number =>
  salesTotal(sales.filter(({ date }) => date.startsWith(month)));

function bestSellers(sales: Sale[]): BestSeller[] {
  const sellers = new Map<string, BestSeller>();
  for (const { productId, name, qty, price } of sales.flatMap(({ items }) => items)) {
    const seller = sellers.get(productId) ?? { name, qty: 0, total: 0 };
    sellers.set(productId, {
      ...seller,
      qty: roundQty(seller.qty + qty),
      total: roundCents(seller.total + qty * price),
    });
  }
  return [...sellers.values()].sort((a, b) => b.total - a.total).slice(0, MOST_SELLERS);
}
