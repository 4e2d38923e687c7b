import { useMemo } from 'react';

import { useLoja } from './LojaProvider';
import type { Product } from './records';
import { isLow } from './stock';
import { products } from './stores';

/** The products that it is time to buy again. */
export function useLowStock(): Product[] {
  const { items } = products.use();
  const { ready, stock } = useLoja();
  return useMemo(
    // Before the moves are read, every shelf looks empty.
    () => (ready ? items.filter((product) => isLow(product, stock)) : []),
    [items, ready, stock],
  );
}
