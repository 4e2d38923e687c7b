/*
 * Puts single entries, then small lists, through `monthSummary` and compares the whole result.
 * Each case of the table names only the figures that differ from `NOTHING`, so a figure that
 * changes unexpectedly fails too. Cases with an empty object are entries that must leave no trace
 * in March 2027 of the household.
 */
import { installments } from './installments';
import { monthSummary } from './monthSummary';
import type { FinTransaction } from './records';
import { entry, invoicePayment, purchase } from './testing/records';

const NOTHING = { income: 0, expense: 0, saved: 0, net: 0, byCategory: [], pending: 0 };
const spent = (expense: number, category = 'Outros') => ({
  expense,
  net: -expense,
  byCategory: [{ category, total: expense }],
});

// A card purchase counts as spent in the month it was made, so the invoice payment adds nothing;
// otherwise the same money would be spent twice. Deposits into a goal move `saved` and leave `net`
// alone.
test.each([
  ['an income, also one still to come', entry({ type: 'receita', paid: false }), { income: 100, net: 100 }],
  ['an expense still to be paid', entry({ paid: false }), { ...spent(100), pending: 100 }],
  ['a transfer', entry({ type: 'transferencia', toAccountId: 'b' }), {}],
  ['a purchase on a card', purchase('2027-03-31', 100), spent(100)],
  ['the payment of an invoice', invoicePayment(100), {}],
  ['money put into a goal', entry({ category: 'Metas' }), { saved: 100 }],
  ['money taken out of a goal', entry({ type: 'receita', category: 'Metas' }), { saved: -100 }],
  ['an income that is a sale of the shop', entry({ type: 'receita', matchRef: 'sale:1' }), {}],
  [
    'an income that is a transfer of the bank',
    entry({ type: 'receita', matchRef: 'fees:1' }),
    { income: 100, net: 100 },
  ],
  ['another month', entry({ date: '2027-04-01' }), {}],
  ['the business', entry({ scope: 'negocio' }), {}],
])('%s', (_name, counted: FinTransaction, figures) => {
  expect(monthSummary([counted], '2027-03', 'pessoal')).toEqual({ ...NOTHING, ...figures });
});

// 300 in three parts gives 100 a month from January to March; February adds the 20 of the
// business, as no scope is passed.
test('each instalment counts in its month, and both scopes count when none is named', () => {
  const parts = installments(purchase('2027-01-31', 300), 3) as FinTransaction[];
  const entries = [...parts, entry({ date: '2027-02-01', amount: 20, scope: 'negocio' })];
  const months = ['2027-01', '2027-02', '2027-03', '2027-04'];
  expect(months.map((month) => monthSummary(entries, month).expense)).toEqual([100, 120, 100, 0]);
});

// 0.1 + 0.2 is slightly more than 0.3 in floating point, so the totals must be rounded to cents to
// come out equal.
test('categories go by their totals, equal ones in the order of the entries', () => {
  const entries = [
    entry({ category: 'Lazer', amount: 0.1 }),
    entry({ category: 'Saúde', amount: 0.3 }),
    entry({ category: 'Lazer', amount: 0.2 }),
    entry({ category: 'Mercado', amount: 5 }),
  ];
  expect(monthSummary(entries, '2027-03').byCategory).toEqual([
    { category: 'Mercado', total: 5 },
    { category: 'Lazer', total: 0.3 },
    { category: 'Saúde', total: 0.3 },
  ]);
});
