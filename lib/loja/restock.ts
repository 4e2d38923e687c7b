import type { Product, Supplier } from './records';
import { isLow } from './stock';

/** What a supplier sells to the shop, and which part of it is running out. */
export function suppliedBy(
  { id }: Supplier,
  products: readonly Product[],
  stock: Map<string, number>,
): { all: Product[]; low: Product[] } {
  const all = products.filter(({ supplierId }) => supplierId === id);
  return { all, low: all.filter((product) => isLow(product, stock)) };
}

/** An order whose quantities the person fills in. */
export const orderText = ({ name }: Supplier, wanted: readonly Product[]): string =>
  `Olá ${name}! Gostaria de fazer um pedido:\n${wanted
    .map((product) => `• ${product.name}: ___ ${product.unit}`)
    .join('\n')}`;
