import type { Draft } from '@/lib/data/documents/documentOperations';
import { sharedIds, stableUuid } from '@/lib/data/stableUuid';
import { today } from '@/lib/format/dates';

import type { Product, StockMove } from './records';

/** Gives new products their ids: one barcode is one product, on whichever phones it was registered. */
export function productIds(isKnown: (id: string) => boolean): (product: Pick<Product, 'barcode'>) => string {
  const idOf = sharedIds(isKnown);
  return ({ barcode }) => idOf(barcode && `produto|${barcode}`);
}

/** What there was of a new product. It came in once, even if two phones say so. */
export const firstStock = (productId: string, qty: number, cost: number, note: string): Draft<StockMove> => ({
  id: stableUuid(`estoque|${productId}`),
  productId,
  qty,
  kind: 'entrada',
  unitCost: cost > 0 ? cost : null,
  saleId: null,
  note,
  date: today(),
});
