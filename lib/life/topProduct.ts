import { groupBy } from '@/lib/data/groupBy';
import { monthOf, type Month } from '@/lib/format/months';
import type { Sale, SaleItem, StockMove } from '@/lib/loja/records';
import { goodsOf } from '@/lib/loja/sales';
import { isSoldOut } from '@/lib/loja/stock';

/** The name that sold most pieces since a month began, and is still there; of equal ones, the one sold first. */
export function topProduct(
  sales: readonly Sale[],
  month: Month,
  moves: readonly StockMove[] = [],
): string | null {
  const valid = sales.filter(({ canceled, date }) => !canceled && monthOf(date) >= month);
  const goods = [...groupBy(goodsOf(valid), ({ name }) => name).values()];
  const ranked = goods.sort((a, b) => pieces(b) - pieces(a));
  const movesOf = groupBy(moves, ({ productId }) => productId);
  return ranked.find(([{ productId }]) => !isSoldOut(movesOf.get(productId) ?? []))?.[0].name ?? null;
}

const pieces = (items: readonly SaleItem[]): number => items.reduce((all, { qty }) => all + qty, 0);
