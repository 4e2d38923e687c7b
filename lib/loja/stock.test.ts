/*
 * Checks `stockMap` and `lowStock` on moves made by hand: plain sums, the cases of
 * `stock.cases.json`, and the limit at which a product is low.
 */
import type { StockMove } from './records';
import { lowStock, stockMap } from './stock';
import cases from './stock.cases.json';
import { product } from './testing/records';

/**
 * Without `id` and `createdAt`: `stockMap` compares those only when a product has a count among
 * its moves.
 */
const moves = (...qtys: number[]) => qtys.map((qty) => ({ productId: 'p', qty }) as StockMove);

// Unrounded, 1.1 + 2.2 is already 3.3000000000000003, so an exact 3 needs the rounding after each
// move.
test('the stock is the sum of the moves, to the gram', () => {
  expect([...stockMap([...moves(1.1, 2.2, -0.3), { productId: 'q', qty: -2 } as StockMove])]).toEqual([
    ['p', 3],
    ['q', -2],
  ]);
});

test.each(cases)('the stock of a product $case', ({ moves, stock }) => {
  const found = moves.map(([createdAt, qty, counted = null]) => ({
    ...{ id: `${createdAt}`, createdAt, productId: 'p', qty, counted },
  }));
  expect(stockMap(found as StockMove[]).get('p')).toBe(stock);
});

// The moves belong to 'p', so the product 'new' has 0 and is low although 5 are given.
test.each([
  ['at its minimum', { minStock: 5 }, 5, true],
  ['a gram above it', { minStock: 5 }, 5.001, false],
  ['without any move', { minStock: 5, id: 'new' }, 5, true],
  ['without a minimum', { minStock: 0 }, -1, false],
  ['no longer sold', { minStock: 5, active: false }, 0, false],
])('a product %s', (_name, fields, stock, low) => {
  expect(lowStock([product(fields)], moves(stock))).toHaveLength(low ? 1 : 0);
});
