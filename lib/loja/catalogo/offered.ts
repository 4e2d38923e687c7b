import { sortByName } from '@/lib/format/names';

import type { Product } from '../records';

/** What the public catalog can show: the goods that are sold and have a price, by name. */
export const offered = (products: readonly Product[]): Product[] =>
  sortByName(
    products.filter(({ active, price }) => active && price > 0),
    ({ name }) => name,
  );
