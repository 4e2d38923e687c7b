import { roundCents } from '@/lib/format/money';

/** What is left of a price after the cost: in reais, in percent of the price, and in percent of the cost. */
export interface Margin {
  value: number;
  pct: number;
  markup: number;
}

export function margin(price: number, cost: number): Margin {
  const value = roundCents(price - cost);
  return { value, pct: percentOf(price, value), markup: percentOf(cost, value) };
}

/** The price that leaves so many percent of itself; 0 when there is none. */
export const priceForMargin = (cost: number, pct: number): number =>
  pct >= 100 ? 0 : roundCents(cost / (1 - pct / 100));

/** What a unit costs on average once `qty` more have come in. */
export function weightedCost(stock: number, cost: number, qty: number, unitCost: number): number {
  const before = Math.max(0, stock);
  return before + qty > 0 ? roundCents((before * cost + qty * unitCost) / (before + qty)) : unitCost;
}

/** With one decimal. */
const percentOf = (whole: number, part: number): number =>
  whole > 0 ? Math.round((part / whole) * 1000) / 10 : 0;
