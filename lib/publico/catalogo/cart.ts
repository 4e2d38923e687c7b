import { roundCents, sum } from '@/lib/format/money';

import type { CatalogProduct } from '../answers';

/** How many of each product, by its id: 1 to 99. */
export type CatalogCart = Readonly<Partial<Record<string, number>>>;

export interface CartLine {
  p: CatalogProduct;
  qty: number;
  total: number;
}

const MOST = 99;

export function setQty(cart: CatalogCart, id: string, quantity: number): CatalogCart {
  const qty = Math.min(MOST, Math.max(0, Math.floor(quantity)));
  const { [id]: _, ...others } = cart;
  return qty ? { ...others, [id]: qty } : others;
}

/** What can be ordered now. A product that ran out stays in the cart, and is back in the order when it is there again. */
export function cartLines(cart: CatalogCart, products: CatalogProduct[]): CartLine[] {
  return products.flatMap((p) => {
    const qty = p.in_stock ? cart[p.id] : undefined;
    return qty ? [{ p, qty, total: roundCents(p.price * qty) }] : [];
  });
}

export const cartTotal = (lines: CartLine[]): number => sum(lines.map(({ total }) => total));

/** The categories in the order in which they first appear. */
export function groupByCategory(
  products: CatalogProduct[],
): [category: string, products: CatalogProduct[]][] {
  const groups = new Map<string, CatalogProduct[]>();
  for (const product of products) {
    const category = product.category?.trim() || 'Produtos';
    const group = groups.get(category);
    if (group) group.push(product);
    else groups.set(category, [product]);
  }
  return [...groups];
}

/** The unit, where it tells more than "one". */
export const unitOf = ({ unit }: CatalogProduct): string => (unit && unit !== 'un' ? unit : '');
