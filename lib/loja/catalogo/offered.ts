import { sortByName } from '@/lib/format/names';
import { isDemo } from '@/lib/perfil/sample/mark';

import type { Product } from '../records';

/** What the public catalog can show: the shop's own goods that are sold and have a price, by name. */
export const offered = (products: readonly Product[]): Product[] =>
  sortByName(
    products.filter((product) => product.active && product.price > 0 && !isDemo(product)),
    ({ name }) => name,
  );
