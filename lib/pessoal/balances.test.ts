/*
 * Checks what entries do to the balance of an account and to the total, and which day a stated
 * balance belongs to.
 */
import { accountBalance, heldSince, totalBalance } from './balances';
import type { FinAccount } from './records';
import { entry, invoicePayment, purchase } from './testing/records';

// Account "a" opens with 50 and "b" with 0. A transfer into itself both adds and takes 100, so "a"
// stays at 50.
test.each([
  ['an income', entry({ type: 'receita' }), 150, 0],
  ['an expense', entry(), -50, 0],
  ['an expense still to be paid', entry({ paid: false }), 50, 0],
  ['a transfer', entry({ type: 'transferencia', toAccountId: 'b' }), -50, 100],
  ['a transfer into itself', entry({ type: 'transferencia', toAccountId: 'a' }), 50, 0],
  ['a purchase on a card', purchase('2027-03-05', 100), 50, 0],
  ['the payment of an invoice', invoicePayment(100), -50, 0],
])('%s', (_name, moved, a, b) => {
  expect([accountBalance('a', 50, [moved]), accountBalance('b', 0, [moved])]).toEqual([a, b]);
});

test('the total is exact to the cent and leaves archived accounts out', () => {
  const accounts = [
    { id: 'a', opening: 0, archived: false },
    { id: 'b', opening: 0.2, archived: false },
    { id: 'c', opening: 1000, archived: true },
  ] as FinAccount[];
  // Adding 0.1 ten thousand times in floating point drifts away from 1000, so the exact result
  // depends on rounding to cents.
  const dimes = Array.from({ length: 10_000 }, () => entry({ type: 'receita', amount: 0.1 }));
  expect(totalBalance(accounts, dimes)).toBe(1000.2);
});

test('what somebody says of an account in the morning is what it held before that day', () => {
  // Noon divides the day: at 8 the balance counts for the day before, here across the end of a
  // month.
  expect(heldSince(new Date(2027, 2, 1, 8))).toBe('2027-02-28');
  expect(heldSince(new Date(2027, 2, 1, 20))).toBe('2027-03-01');
});
