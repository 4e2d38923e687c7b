import type { Product } from './records';

/** The products that a typed text is about: a part of their name or category, or a whole code. */
export function findProducts(products: Product[], text: string): Product[] {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return products;
  return products.filter(
    ({ name, category, barcode, sku }) =>
      name.toLowerCase().includes(wanted) ||
      category?.toLowerCase().includes(wanted) ||
      barcode?.toLowerCase() === wanted ||
      sku?.toLowerCase() === wanted,
  );
}
