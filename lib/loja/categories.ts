import { compare } from '@/lib/format/compare';

import type { Product } from './records';

/** Every category of the products that are sold, in the order of their letters. */
export const categoriesOf = (products: readonly Product[]): string[] =>
  [...new Set(products.filter(({ active }) => active).map(categoryOf))].sort(compare);

/** The products that are sold, of one category or, for null, of all. */
export const inCategory = (products: readonly Product[], category: string | null): Product[] =>
  products.filter((product) => product.active && (!category || categoryOf(product) === category));

const categoryOf = ({ category }: Product): string => category || 'Sem categoria';
