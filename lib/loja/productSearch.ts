import { sortByName } from '@/lib/format/names';

import type { Product } from './records';

/** Products by name, each with what a search compares. Built once for a list and used for every letter typed. */
export type ProductIndex = readonly { product: Product; name: string; category: string; sku?: string }[];

export const indexProducts = (products: readonly Product[]): ProductIndex =>
  sortByName(products, ({ name }) => name).map((product) => ({
    product,
    name: product.name.toLowerCase(),
    category: product.category?.toLowerCase() ?? '',
    sku: product.sku?.toLowerCase(),
  }));

/** Those with the text in their name or category, or with that very code; at most `most`. */
export function searchProducts(index: ProductIndex, typed: string, most = Infinity): Product[] {
  const text = typed.trim().toLowerCase();
  const found: Product[] = [];
  for (const { product, name, category, sku } of index) {
    if (found.length >= most) break;
    if (name.includes(text) || category.includes(text) || product.barcode === text || sku === text) {
      found.push(product);
    }
  }
  return found;
}
