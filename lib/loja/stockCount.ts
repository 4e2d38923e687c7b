import type { Day } from '@/lib/format/dates';
import { fieldsOf, readJson } from '@/lib/format/json';
import { readQty, roundQty } from '@/lib/format/quantity';

import type { Product, StockMove } from './records';

/** What was found of each product, by its id: as it was typed, and when. */
export type Counts = Readonly<Record<string, { text: string; at: number }>>;

/** A product during a count. */
export interface CountLine {
  product: Product;
  /** What there should be. */
  stock: number;
  /** What there is by the count; null while it is not counted, like `diff`. */
  counted: number | null;
  /** What was found beyond the stock, below zero when something is missing. */
  diff: number | null;
}

/** The shop stays open during a count: what came or went after a product was counted is no difference. */
export function countLines(
  products: readonly Product[],
  stock: ReadonlyMap<string, number>,
  counts: Counts,
  moves: readonly StockMove[],
): CountLine[] {
  const since = new Map<string, number>();
  for (const { productId, createdAt, qty, counted } of moves) {
    const isLater = createdAt > (counts[productId]?.at ?? Infinity);
    if (isLater && typeof counted !== 'number') since.set(productId, (since.get(productId) ?? 0) + qty);
  }
  return products.map((product) => {
    const there = stock.get(product.id) ?? 0;
    const found = readCount(counts[product.id]?.text ?? '', product.unit);
    if (found === null) return { product, stock: there, counted: null, diff: null };
    const counted = roundQty(found + (since.get(product.id) ?? 0));
    return { product, stock: there, counted, diff: roundQty(counted - there) };
  });
}

/** What was typed of other products, in another category: it waits for its own turn. */
export function countsBeside(counts: Counts, applied: readonly CountLine[]): Counts {
  const ids = new Set(applied.map(({ product }) => product.id));
  return Object.fromEntries(Object.entries(counts).filter(([id]) => !ids.has(id)));
}

/** Reads the number at the start, as people note it: "1.250,5", "3 un". Null when there is none. */
export function readCount(typed: string, unit: string): number | null {
  const [start = ''] = /^\s*-?[\d.,\s]*\d/.exec(typed) ?? [];
  const count = readQty(start, unit);
  return Number.isFinite(count) ? count : null;
}

const KEPT = 'contagem';

export const countEntries = (counts: Counts, day: Day): Record<string, string> => ({
  [KEPT]: JSON.stringify({ day, counts }),
});

/** What was typed on that day; the next one begins anew. */
export function keptCounts(get: (key: string) => string | null, today: Day): Counts {
  const { day, counts } = fieldsOf(readJson(get(KEPT)));
  return day === today ? (fieldsOf(counts) as Counts) : {};
}
