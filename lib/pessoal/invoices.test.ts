/*
 * Checks the way from purchases to invoices and to what is owed on a card. First comes the month
 * that a purchase falls due in, then the totals, status and open amount of each invoice with
 * refunds and payments among the entries. Several tests also compare cardUsage with the open
 * amounts: it works on the plain sum without building invoices, so the two have to agree.
 */
import { sum } from '@/lib/format/money';

import { cardInvoices, cardUsage, invoiceKey, usedOnCards } from './invoices';
import type { FinTransaction } from './records';
import { card, invoicePayment, purchase } from './testing/records';

// On March 31 with closing day 30 the purchase misses March's closing, which adds one month, and
// the due day 7 lies after the closing month, which adds another: May.
test.each([
  // closes on the 25th, due on the 5th
  ['2027-03-25', 25, 5, '2027-04'],
  ['2027-03-26', 25, 5, '2027-05'],
  ['2027-11-26', 25, 5, '2028-01'],
  // closes on the 5th, due on the 12th
  ['2027-03-05', 5, 12, '2027-03'],
  ['2027-03-06', 5, 12, '2027-04'],
  // closes on the last day of a shorter month
  ['2027-02-28', 30, 7, '2027-03'],
  ['2027-03-01', 30, 7, '2027-04'],
  ['2027-03-31', 30, 7, '2027-05'],
])('a purchase on %s, the card closing on day %i and due on day %i: %s', (day, closing, due, key) => {
  expect(invoiceKey(day, closing, due)).toBe(key);
});

// Days that February lacks become its last: closing day 30 and due day 31 both turn into the 28th.
test.each([
  ['closing in the month before', card({ closingDay: 30, dueDay: 7 }), '2027-02-28', '2027-03-07'],
  ['closing in the same month', card({ closingDay: 20, dueDay: 31 }), '2027-02-20', '2027-02-28'],
])('a card without purchases has the open invoice: %s', (_name, empty, close, due) => {
  const invoices = cardInvoices(empty, [], '2027-02-20');
  expect(invoices).toEqual([
    { key: due.slice(0, 7), close, due, total: 0, items: [], status: 'aberta', open: 0 },
  ]);
});

/**
 * The amount stays above zero; the type "receita" on a card without an account is what makes
 * amountOnInvoice subtract it.
 */
const refund = (date: string, amount: number): FinTransaction => ({
  ...purchase(date, amount),
  type: 'receita',
});

// In the fourth row 100 is paid off exactly, -30 leaves a credit of 30, and 50 - 30 = 20 stays
// open. With 120 paid, the 20 too many join that credit and the last invoice comes to 0.
test.each([
  ['with its purchase', [refund('2027-01-20', 30)], 0, [70, 0, 50], [70, 0, 50]],
  ['after the invoice was paid', [refund('2027-03-10', 30)], 100, [100, 0, 20], [0, 0, 20]],
  ['before the invoice is paid', [refund('2027-03-10', 30)], 0, [100, 0, 20], [100, 0, 20]],
  ['alone on its invoice', [refund('2027-02-10', 30)], 100, [100, -30, 50], [0, 0, 20]],
  ['alone, and then paid as the bank asks', [refund('2027-02-10', 30)], 120, [100, -30, 50], [0, 0, 0]],
])('what a shop gives back lowers its own invoice: %s', (_name, given, paid, totals, open) => {
  const entries = [purchase('2027-01-05', 100), purchase('2027-03-05', 50), ...given, invoicePayment(paid)];
  const invoices = cardInvoices(card(), entries, '2027-02-20');
  expect(invoices.map(({ total }) => total)).toEqual(totals);
  expect(invoices.map((invoice) => invoice.open)).toEqual(open);
  // An invoice with a total of 0 or less has nothing open either, but it doesn't count as paid.
  expect(invoices.map(({ status }) => status === 'paga')).toEqual(
    totals.map((total, place) => total > 0 && open[place] === 0),
  );
  expect(cardUsage(card(), entries).used).toBe(sum(open));
});

test('the payment of an invoice from before the card was known pays none that came later', () => {
  // The importId marks a line that was imported. It is dated between closing and due day of the
  // invoice before the first known purchase, so paymentsOf leaves it out; both conditions are
  // needed.
  const earlier = { ...invoicePayment(80), date: '2027-01-05', importId: 'ofx:1' };
  const entries = [purchase('2027-01-20', 100), earlier];
  // The second invoice is the empty one of today, which is there without any purchase.
  expect(cardInvoices(card(), entries, '2027-02-20')).toMatchObject([{ status: 'fechada' }, {}]);
  expect(cardUsage(card(), entries).used).toBe(100);
  // Typed by hand, it is for what is there.
  expect(cardUsage(card(), [entries[0]!, { ...earlier, importId: null }]).used).toBe(20);
});

/**
 * Out of order by date, so that the sorting of invoices and of their items is tested too.
 */
const bought = [
  purchase('2027-03-02', 50),
  purchase('2027-01-09', 60),
  purchase('2027-02-01', 200),
  purchase('2027-01-05', 40),
];

// With 250 paid, 100 is settled, the remaining 150 leave 50 of the 200 open, and nothing reaches
// the last. With 400, the last is "paga" before it has closed, since payment is looked at before
// the closing day.
test.each([
  [0, ['fechada', 'fechada', 'aberta'], [100, 200, 50], 350],
  [250, ['paga', 'fechada', 'aberta'], [0, 50, 50], 100],
  [300, ['paga', 'paga', 'aberta'], [0, 0, 50], 50],
  [400, ['paga', 'paga', 'paga'], [0, 0, 0], 0],
])('with R$ %d paid, the oldest invoices are settled first', (amount, statuses, open, used) => {
  // The purchase on the other card must change neither the invoices nor the use of this one.
  const entries = [...bought, invoicePayment(amount), { ...purchase('2027-01-01', 999), cardId: 'other' }];
  const invoices = cardInvoices(card(), entries, '2027-03-05');
  expect(invoices.map(({ total, status }) => [total, status])).toEqual(
    [100, 200, 50].map((total, i) => [total, statuses[i]]),
  );
  expect(invoices[0]!.items.map(({ date }) => date)).toEqual(['2027-01-05', '2027-01-09']);
  expect(invoices.map((invoice) => invoice.open)).toEqual(open);
  // Paying 400 for 350 leaves used at 0, so what is available stops at the limit of 1000.
  expect(cardUsage(card(), entries)).toEqual({ used, available: 1000 - used });
  // The archived card has the same id as the second, so its 999 would be counted twice if it
  // weren't skipped.
  const cards = [card(), card({ id: 'other' }), { ...card({ id: 'other' }), archived: true }];
  expect(usedOnCards(cards, entries)).toBe(used + 999);
});
