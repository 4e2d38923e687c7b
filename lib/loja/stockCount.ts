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
    const count = readCount(typed[product.id] ?? '');
    return { product, stock: there, counted: count, diff: count === null ? null : roundQty(count - there) };
  });

/** Reads the number at the start, as people note it: "1.250,5", "3 un". Null when there is none. */
export function readCount(typed: string): number | null {
  const plain = typed.includes(',') ? typed.replaceAll('.', '').replace(',', '.') : typed;
  const count = Number.parseFloat(plain);
  return Number.isFinite(count) ? roundQty(count) : null;
}
