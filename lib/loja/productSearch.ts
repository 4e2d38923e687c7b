import { sortByName } from '@/lib/format/names';
import { fold } from '@/lib/format/search';

import type { Product } from './records';

/** Products by name, each with what a search compares. Built once for a list and used for every letter typed. */
export type ProductIndex = readonly { product: Product; name: string; category: string; sku?: string }[];

export const indexProducts = (products: readonly Product[]): ProductIndex =>
  sortByName(products, ({ name }) => name).map((product) => ({
    product,
    name: fold(product.name),
    category: fold(product.category),
    sku: product.sku ? fold(product.sku) : undefined,
  }));

/** Those with the text in their name or category, or with that very code; at most `most`. */
export function searchProducts(index: ProductIndex, typed: string, most = Infinity): Product[] {
  const text = fold(typed.trim());
  const found: Product[] = [];
  for (const { product, name, category, sku } of index) {
    if (found.length >= most) break;
    if (name.includes(text) || category.includes(text) || product.barcode === text || sku === text) {
      found.push(product);
    }
  }
  return found;
}
