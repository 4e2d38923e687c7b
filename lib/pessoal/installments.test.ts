/*
 * Checks how a purchase is split: the amounts of its parts, their dates without a card, and their
 * places on the invoices of a card. The last test feeds the parts to cardInvoices, so it holds
 * only while both modules agree on which day belongs to which invoice.
 */
import { installments } from './installments';
import { cardInvoices } from './invoices';
import { card, purchase } from './testing/records';

// For 100 in 3, 10000 cents give 3333 a part, and the first is 100 - 66.66 = 33.34.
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

// Each date is counted from the purchase and not from the part before, so after February the 31st
// comes back in March.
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

// In the first row the part for April's invoice can't keep its day: February 28 is still on
// March's and March 29 already on May's, so it moves to March 1, the day after closing.
test.each([
  ['2027-01-29', 28, 5],
  ['2027-01-31', 30, 7],
  ['2027-01-31', 28, 31],
  ['2027-01-15', 25, 5],
])(
  'nobody pays two parts on one invoice and none on the next: bought on %s, closing on %i',
  (day, closingDay, dueDay) => {
    const bought = card({ closingDay, dueDay });
    // The purchase of 0 lends the fields that a part lacks; the part's own amount and date then
    // replace its values.
    const parts = installments(purchase(day, 600), 6, bought).map((part, id) => ({
      ...purchase(day, 0),
      ...part,
      id: `${id}`,
    }));
    // With the day of purchase as today, the open invoice is that of the first part, so no empty
    // seventh one appears.
    const invoices = cardInvoices(bought, parts, day);
    expect(invoices.map(({ total }) => total)).toEqual(Array(6).fill(100));
    expect(new Set(invoices.map(({ key }) => key)).size).toBe(6);
    expect(invoices.flatMap(({ items }) => items.map(({ installment }) => installment))).toEqual([
      '1/6',
      '2/6',
      '3/6',
      '4/6',
      '5/6',
      '6/6',
    ]);
  },
);
