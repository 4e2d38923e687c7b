import { roundCents, sum } from '@/lib/format/money';

import type { SaleItem } from './records';

/** Amounts in reais. */
interface CartTotals {
  subtotal: number;
  /** As applied: never more than the subtotal. */
  discount: number;
  total: number;
  cost: number;
  profit: number;
}

export function cartTotals(items: SaleItem[], discount = 0): CartTotals {
  const subtotal = sum(items.map(({ qty, price }) => qty * price));
  const cost = costOf(items);
  const applied = Math.min(subtotal, Math.max(0, roundCents(discount)));
  const total = roundCents(subtotal - applied);
  return { subtotal, discount: applied, total, cost, profit: roundCents(total - cost) };
}

/** What goods had cost the shop. */
export const costOf = (items: readonly Pick<SaleItem, 'qty' | 'cost'>[]): number =>
  sum(items.map(({ qty, cost }) => qty * cost));

/** What goes back to someone who pays in cash. */
export const changeFor = (total: number, received: number): number =>
  Math.max(0, roundCents(received - total));
