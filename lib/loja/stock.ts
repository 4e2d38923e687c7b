import { compare } from '@/lib/format/compare';
import { roundQty } from '@/lib/format/quantity';

import type { Product, StockMove } from './records';

type Move = Pick<StockMove, 'id' | 'createdAt' | 'productId' | 'qty' | 'counted'>;

/**
 * How much there is of each product, by its id: what was found when it was last counted, and what came or went since. A
 * sale from before the count, sent late by another phone, takes nothing away. One that never moved is not in it and has 0.
 * The public catalog has the same rule; both are held to `stock.cases.json`.
 */
export function stockMap(moves: readonly Move[]): Map<string, number> {
  const counts = new Map<string, Move>();
  for (const move of moves) {
    if (typeof move.counted === 'number' && isAfter(move, counts.get(move.productId)))
      counts.set(move.productId, move);
  }
  const stock = new Map<string, number>();
  for (const move of moves) {
    const count = counts.get(move.productId);
    const there = stock.get(move.productId) ?? count?.counted ?? 0;
    stock.set(move.productId, isAfter(move, count) ? roundQty(there + move.qty) : there);
  }
  return stock;
}

const isAfter = (move: Move, other?: Move): boolean =>
  !other || (move.createdAt - other.createdAt || compare(move.id, other.id)) > 0;

/**
 * Whether these moves of one product have left nothing of it. Of one that was never entered or counted, the shop keeps no
 * stock: it is there, as in the public catalog.
 */
export const isSoldOut = (own: readonly StockMove[]): boolean =>
  own.some(({ kind }) => kind === 'entrada' || kind === 'ajuste') &&
  [...stockMap(own).values()].every((qty) => qty <= 0);

/** The products that it is time to buy again. */
export function lowStock(products: Product[], moves: StockMove[]): Product[] {
  const stock = stockMap(moves);
  return products.filter((product) => isLow(product, stock));
}

/** Whether it is time to buy this one again. */
export const isLow = ({ id, active, minStock }: Product, stock: Map<string, number>): boolean =>
  active && minStock > 0 && (stock.get(id) ?? 0) <= minStock;
