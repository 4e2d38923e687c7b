/*
 * Makes the products, stock moves and sales of an example shop out of two fixed tables. Products
 * come first, because moves and sale items refer to their new ids; sales come next, because the
 * outgoing moves are derived from them. The stock of a product is thus told by its moves alone,
 * and is no field of the product.
 */
import type { Draft } from '@/lib/data/documents/documentOperations';
import { addDays, type Day, type Time } from '@/lib/format/dates';
import type { Method, Product, StockMove } from '@/lib/loja/records';
import { newSale, saleMoves } from '@/lib/loja/sales';

import { demoId } from './mark';

/**
 * `leftOver` compares name and price with what is stored: after a change to either, examples
 * loaded earlier count as the person's own.
 */
const GOODS: [
  name: string,
  category: string,
  price: number,
  cost: number,
  minStock: number,
  stock: number,
][] = [
  ['Café especial 250 g', 'Alimentos', 39.9, 18, 3, 12],
  ['Garrafa térmica 500 ml', 'Casa', 42.9, 19.5, 3, 10],
  ['Vela aromática', 'Casa', 59.9, 27, 2, 6],
  ['Cabo USB-C 1 m', 'Acessórios', 34.9, 14, 2, 2],
  ['Caneta gel', 'Papelaria', 9.9, 3.5, 6, 24],
  ['Caderno A5 (kit 2)', 'Papelaria', 12, 4, 4, 3],
];

/** How many of each product, which are counted from 1. */
const SALES: [day: number, Time, Method, sold: Record<number, number>][] = [
  [-9, '10:15', 'pix', { 1: 1, 2: 1 }],
  [-6, '16:40', 'dinheiro', { 5: 3 }],
  [-3, '11:05', 'credito', { 3: 1 }],
  [-1, '15:30', 'pix', { 1: 2, 4: 1 }],
  [0, '09:20', 'debito', { 5: 2, 6: 1 }],
];

/** A small shop that has sold for ten days; two of its products are running out. */
export function buildLojaSeed(today: Day) {
  const products = GOODS.map(([name, category, price, cost, minStock]) => {
    const product: Draft<Product> = { name, category, price, cost, minStock, unit: 'un', active: true };
    return { ...product, id: demoId() };
  });

  // Runs over `products` but takes the quantity from `GOODS` at the same index, so both must keep
  // one order.
  const initial = products.map(({ id: productId, cost: unitCost }, index): Draft<StockMove> => ({
    id: demoId(),
    productId,
    qty: GOODS[index]![5],
    kind: 'entrada',
    unitCost,
    note: 'Estoque inicial (exemplo)',
    date: addDays(today, -20),
  }));

  const sales = SALES.map(([day, time, method, sold], index) => {
    const items = Object.entries(sold).map(([number, qty]) => {
      // Object keys are strings, hence `Number`; key '1' is index 0.
      const { id: productId, name, price, cost } = products[Number(number) - 1]!;
      return { productId, name, qty, price, cost };
    });
    const counter = { number: index + 1, date: addDays(today, day), time, sessionId: null };
    return { id: demoId(), ...newSale({ items, discount: 0, method }, counter) };
  });

  // The pens start at 24, and sales of 3 and 2 leave 19. The notebooks go from 3 to 2, below their
  // minimum of 4.
  const left = sales.flatMap((sale) => saleMoves(sale).map((move) => ({ id: demoId(), ...move })));
  return { products, moves: [...initial, ...left], sales };
}
