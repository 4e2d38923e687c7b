import { readQty } from './quantity';
import type { Product } from './records';
import { roundQty } from './stock';

/** A product during a count. */
export interface CountLine {
  product: Product;
  /** What there should be. */
  stock: number;
  /** What was found; null while it is not counted, like `diff`. */
  counted: number | null;
  /** What was found beyond the stock, below zero when something is missing. */
  diff: number | null;
}

/** `typed` holds what was counted, by the id of the product. */
export const countLines = (
  products: readonly Product[],
  stock: ReadonlyMap<string, number>,
  typed: Readonly<Record<string, string>>,
): CountLine[] =>
  products.map((product) => {
    const there = stock.get(product.id) ?? 0;
    const count = readCount(typed[product.id] ?? '', product.unit);
    return { product, stock: there, counted: count, diff: count === null ? null : roundQty(count - there) };
  });

/** Reads the number at the start, as people note it: "1.250,5", "3 un". Null when there is none. */
export function readCount(typed: string, unit: string): number | null {
  const [start = ''] = /^\s*-?\d+([.,]\d+)*/.exec(typed) ?? [];
  const count = readQty(start, unit);
  return Number.isFinite(count) ? count : null;
}
