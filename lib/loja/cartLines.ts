import { roundQty } from '@/lib/format/quantity';

import type { Product, SaleItem } from './records';
import { isStockItem } from './sales';

/** With name and prices as they are now. */
export const lineOf = ({ id, name, price, cost }: Product): Omit<SaleItem, 'qty'> => ({
  productId: id,
  name,
  price,
  cost,
});

/** `qty` more of something: on the line that it has already, with the price that it was added for. */
export function addItem(items: SaleItem[], item: Omit<SaleItem, 'qty'>, qty = 1): SaleItem[] {
  const there = items.some(({ productId }) => productId === item.productId);
  return there ? changed(items, item.productId, qty) : [...items, { ...item, qty }];
}

/** One less; the last one takes its line along. */
export const takeOne = (items: SaleItem[], productId: string): SaleItem[] =>
  changed(items, productId, -1).filter(({ qty }) => qty > 0);

/** So much of something, as it was typed. */
export const withQty = (items: SaleItem[], productId: string, qty: number): SaleItem[] =>
  items.map((line) => (line.productId === productId ? { ...line, qty } : line));

export const pieces = (items: SaleItem[]): number =>
  roundQty(items.reduce((count, { qty }) => count + qty, 0));

/** The lines that ask for more than the shelf has. */
export const beyondStock = (items: SaleItem[], stock: Map<string, number>): SaleItem[] =>
  items.filter(({ productId, qty }) => isStockItem(productId) && (stock.get(productId) ?? 0) < qty);

const changed = (items: SaleItem[], productId: string, by: number): SaleItem[] =>
  items.map((line) => (line.productId === productId ? { ...line, qty: roundQty(line.qty + by) } : line));
