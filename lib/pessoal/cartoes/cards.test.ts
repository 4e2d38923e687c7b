/*
 * Checks which invoice of a card is shown and what its form makes of typed values. The first table
 * builds the invoices from the same purchases on a fixed day; the second takes the form of a
 * stored card and overwrites one field per row.
 */
import { cardInvoices } from '../invoices';
import { card, invoicePayment, purchase } from '../testing/records';

import { formOf, readCardForm } from './cardForm';
import { shownInvoice } from './shownInvoice';

/**
 * With closing on the 25th and payment due on the 5th, these fall into the invoices 2027-02,
 * 2027-03 and 2027-06, 350 in all.
 */
const bought = [purchase('2027-01-05', 100), purchase('2027-02-01', 200), purchase('2027-05-01', 50)];

test.each([
  ['the oldest that waits to be paid', 0, null, '2027-02'],
  ['the next one, once that is paid', 100, null, '2027-03'],
  ["today's, once all are paid", 350, null, '2027-04'],
  ['the chosen one', 0, '2027-03', '2027-03'],
  ['the last one, where the chosen one is gone', 0, '2026-03', '2027-06'],
])('the invoice on the screen: %s', (_name, paid, chosen, key) => {
  const entries = [...bought, ...(paid ? [invoicePayment(paid)] : [])];
  const invoices = cardInvoices(card(), entries, '2027-03-10');
  expect(shownInvoice(invoices, chosen)?.key).toBe(key);
});

test.each([
  [{ name: ' ' }, { errors: { name: 'Informe o nome do cartão.' } }],
  [{ closing: '0' }, { errors: { closing: 'Dias de fechamento e vencimento entre 1 e 31.' } }],
  [{ due: '' }, { errors: { due: 'Dias de fechamento e vencimento entre 1 e 31.' } }],
  [{ limit: '2.500' }, { value: { creditLimit: 2500, closingDay: 25, dueDay: 5, accountId: null } }],
  [{ limit: '' }, { value: { creditLimit: 0 } }],
])('a card with %j', (typed, read) => {
  expect(readCardForm({ ...formOf(card()), ...typed })).toMatchObject(read);
});
