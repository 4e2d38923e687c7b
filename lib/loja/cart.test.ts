/*
 * Checks the sums of a cart and the change for cash, above all rounding to cents and the limits of
 * a discount.
 */
import { cartTotals, changeFor } from './cart';
import { item } from './testing/records';

// A plain `item()` is one piece at 10 that cost 5. By weight, 0.333 × 9.99 = 3.32667 becomes 3.33.
test.each([
  ['an empty cart', [], 0, [0, 0, 0, 0, 0]],
  [
    'cents that are no whole numbers in binary',
    [item({ price: 0.1 }), item({ price: 0.2 })],
    0,
    [0.3, 0, 0.3, 10, -9.7],
  ],
  [
    'goods by weight, rounded once',
    [item({ qty: 0.333, price: 9.99, cost: 0 })],
    0,
    [3.33, 0, 3.33, 0, 3.33],
  ],
  ['a discount', [item({ qty: 2 }), item({ price: 30, cost: 0 })], 5, [50, 5, 45, 10, 35]],
  ['a discount above the subtotal', [item()], 15, [10, 10, 0, 5, -5]],
  ['a discount below zero', [item()], -5, [10, 0, 10, 5, 5]],
])('%s', (_name, items, discount, [subtotal, applied, total, cost, profit]) => {
  expect(cartTotals(items, discount)).toEqual({ subtotal, discount: applied, total, cost, profit });
});

// Too little money received gives 0, not a negative change.
test.each([
  [37.5, 50, 12.5],
  [0.3, 0.4, 0.1],
  [50, 20, 0],
])('of %s, with %s received, %s goes back', (total, received, change) => {
  expect(changeFor(total, received)).toBe(change);
});
