/*
 * Checks the price arithmetic with worked numbers, above all where a division by zero threatens.
 */
import { margin, priceForMargin, weightedCost } from './prices';

// 17.55 of 29.90 is 58.7 %. A price or cost of 0 gives 0 for the percentage that would divide by
// it.
test.each([
  [20, 10, { value: 10, pct: 50, markup: 100 }],
  [29.9, 12.35, { value: 17.55, pct: 58.7, markup: 142.1 }],
  [8, 10, { value: -2, pct: -25, markup: -20 }],
  [0, 10, { value: -10, pct: 0, markup: -100 }],
  [10, 0, { value: 10, pct: 100, markup: 0 }],
])('a price of %s at a cost of %s', (price, cost, expected) => {
  expect(margin(price, cost)).toEqual(expected);
});

test.each([
  [10, 50, 20],
  [9.99, 40, 16.65],
  [10, -25, 8],
  [10, 100, 0],
])('a cost of %s with a margin of %s %% makes %s', (cost, pct, price) => {
  expect(priceForMargin(cost, pct)).toBe(price);
});

// (3 × 10 + 9.99) / 4 = 9.9975 becomes 10; a stock of -4 counts as 0.
test.each([
  ['joins what is there', [10, 5, 10, 7], 6],
  ['rounds to cents', [3, 10, 1, 9.99], 10],
  ['owes nothing to a stock below zero', [-4, 5, 10, 7], 7],
  ['starts with the first purchase', [0, 0, 0, 7], 7],
] as const)('the average cost %s', (_name, [stock, cost, qty, unitCost], expected) => {
  expect(weightedCost(stock, cost, qty, unitCost)).toBe(expected);
});
