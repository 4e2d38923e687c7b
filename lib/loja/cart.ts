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
  const cost = sum(items.map((item) => item.qty * item.cost));
  const applied = Math.min(subtotal, Math.max(0, roundCents(discount)));
  const total = roundCents(subtotal - applied);
  return { subtotal, discount: applied, total, cost, profit: roundCents(total - cost) };
}

/** What goes back to someone who pays in cash. */
export const changeFor = (total: number, received: number): number =>
  Math.max(0, roundCents(received - total));
