import { installments } from './installments';
import { purchase } from './testing/records';

test.each([
  [499.9, 10, 49.99, 49.99],
  [100, 3, 33.34, 33.33],
  [10, 4, 2.5, 2.5],
  [0.05, 2, 0.03, 0.02],
  [1234.56, 12, 102.88, 102.88],
])('R$ %d in %i parts: the first of %d, the others of %d', (amount, n, first, other) => {
  const parts = installments(purchase('2027-03-05', amount), n).map((part) => part.amount);
  expect(parts).toEqual([first, ...Array<number>(n - 1).fill(other)]);
});

test('a purchase on the 31st falls on the last day of shorter months', () => {
  const parts = installments(purchase('2027-12-31', 500), 5);
  expect(parts.map(({ date, installment }) => [date, installment])).toEqual([
    ['2027-12-31', '1/5'],
    ['2028-01-31', '2/5'],
    ['2028-02-29', '3/5'],
    ['2028-03-31', '4/5'],
    ['2028-04-30', '5/5'],
  ]);
});
