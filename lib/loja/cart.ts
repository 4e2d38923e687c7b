import { roundCents } from '@/lib/format/money';

import type { SaleItem } from './records';

/** Amounts in reais. */
export interface CartTotals {
  subtotal: number;
  /** As applied: never more than the subtotal. */
  discount: number;
  total: number;
  cost: number;
  profit: number;
}

export function cartTotals(items: SaleItem[], discount = 0): CartTotals {
  const subtotal = roundCents(items.reduce((sum, { qty, price }) => sum + qty * price, 0));
  const cost = roundCents(items.reduce((sum, item) => sum + item.qty * item.cost, 0));
  const applied = Math.min(subtotal, Math.max(0, roundCents(discount)));
  const total = roundCents(subtotal - applied);
  return { subtotal, discount: applied, total, cost, profit: roundCents(total - cost) };
}

/** What goes back to someone who pays in cash. */
export const changeFor = (total: number, received: number): number =>
  Math.max(0, roundCents(received - total));
