import { sortByName } from '@/lib/format/names';
import { fold } from '@/lib/format/search';

import type { Product } from './records';

interface Entry {
  product: Product;
  name: string;
  category: string;
  sku?: string;
}

/** Products by name, each with what a search compares. Built once for a list and used for every letter typed. */
export type ProductIndex = readonly Entry[];

export const indexProducts = (products: readonly Product[]): ProductIndex =>
  sortByName(products, ({ name }) => name).map((product) => ({
    product,
    name: fold(product.name),
    category: fold(product.category),
    sku: product.sku ? fold(product.sku) : undefined,
  }));

/**
 * Those with the text in their name or category, or with that very code. Where there is none, its words may stand apart:
 * "tubo 25" finds "Tubo PVC 25 mm".
 */
export function searchProducts(index: ProductIndex, typed: string): Product[] {
  const text = fold(typed.trim());
  const says = (words: string) => (entry: Entry) =>
    entry.name.includes(words) || entry.category.includes(words);
  const isCalled = says(text);
  const found = index.filter(
    (entry) => isCalled(entry) || entry.product.barcode === text || entry.sku === text,
  );
  const words = text.split(/\s+/).map(says);
  const apart = found.length > 0 ? found : index.filter((entry) => words.every((isSaid) => isSaid(entry)));
  return apart.map(({ product }) => product);
}
