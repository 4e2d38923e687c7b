import type { Product, StockMove } from './records';

/** How much there is of each product, by its id. One that never moved is not in it and has 0. */
export function stockMap(moves: readonly Pick<StockMove, 'productId' | 'qty'>[]): Map<string, number> {
  const stock = new Map<string, number>();
  for (const { productId, qty } of moves) {
    stock.set(productId, roundQty((stock.get(productId) ?? 0) + qty));
  }
  return stock;
}

/** The products that it is time to buy again. */
export function lowStock(products: Product[], moves: StockMove[]): Product[] {
  const stock = stockMap(moves);
  return products.filter((product) => isLow(product, stock));
}

/** Whether it is time to buy this one again. */
export const isLow = ({ id, active, minStock }: Product, stock: Map<string, number>): boolean =>
  active && minStock > 0 && (stock.get(id) ?? 0) <= minStock;

/** Quantities have three decimals: a gram of a kilo. */
export const roundQty = (qty: number): number => Math.round(qty * 1000) / 1000;
