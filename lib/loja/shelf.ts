import { sum } from '@/lib/format/money';

import type { Product } from './records';
import { isLow } from './stock';

/** Which products the list of them shows. */
export type ShelfFilter = 'todos' | 'baixo' | 'inativos';

export function onShelf(products: Product[], stock: Map<string, number>, filter: ShelfFilter): Product[] {
  if (filter === 'baixo') return products.filter((product) => isLow(product, stock));
  return products.filter(({ active }) => active === (filter === 'todos'));
}

/** What the goods have cost, in reais. What was sold before it was entered is worth nothing. */
export const stockValue = (products: Product[], stock: Map<string, number>): number =>
  sum(onShelf(products, stock, 'todos').map(({ id, cost }) => Math.max(0, stock.get(id) ?? 0) * cost));
