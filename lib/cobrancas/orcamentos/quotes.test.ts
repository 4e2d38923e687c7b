/*
 * Pins the rules that quotes are computed and shown by: totals, kept items, status by date, the
 * share of accepted ones, and the name of a visit. The token of the link is checked for its form
 * only, since it is random.
 */
import { acceptRate, cleanItems, QUOTE_LABEL, quoteTotal, quoteView, serviceOf } from './quotes';
import type { Quote } from './records';
import { newQuoteToken } from './token';

const item = (desc: string, qty: number, price: number) => ({ desc, qty, price });

test('a total is never below nothing, and a negative discount adds nothing', () => {
  // The items make 2 × 10.25 + 5 = 25.5. A discount of 3 leaves 22.5, one of 30 stops at 0, and
  // both -4 and NaN count as no discount.
  const items = [item('a', 2, 10.25), item('b', 1, 5)];
  expect([3, 0, 30, -4, NaN].map((discount) => quoteTotal(items, discount))).toEqual([
    22.5, 25.5, 0, 25.5, 25.5,
  ]);
});

test('rows become items once they have a description', () => {
  // The blank row goes despite its price of 50. NaN becomes a quantity of 1 and a price of 0, as
  // do 0 and -3 in the last row.
  const rows = [item(' ', 1, 50), item(' Corte ', NaN, NaN), item('b', 2.6, 9.999), item('c', 0, -3)];
  expect(cleanItems(rows)).toEqual([item('Corte', 1, 0), item('b', 3, 10), item('c', 1, 0)]);
});

// The last day itself still counts as open, because only an earlier date has expired.
test.each([
  ['enviado', '2027-03-04', 'Aguardando'],
  ['enviado', '2027-03-03', 'Vencido'],
  ['enviado', null, 'Aguardando'],
  ['aceito', '2027-03-03', 'Aceito'],
] as const)('%s until %s shows as %s on 4 March', (status, validUntil, label) => {
  expect(QUOTE_LABEL[quoteView({ status, validUntil }, '2027-03-04')]).toBe(label);
});

test('open quotes say nothing about how many are accepted', () => {
  const quotes = (...all: Quote['status'][]) => all.map((status) => ({ status }));
  // Three yes out of four answers; the one still waiting is not in the divisor.
  expect(acceptRate(quotes('aceito', 'aceito', 'aceito', 'recusado', 'enviado'))).toBe(75);
  expect(acceptRate(quotes('enviado'))).toBeNull();
});

// "corte " finds "Corte" in the price list, and repeats collapse into one name. An unlisted item
// takes the title, which goes last, or its own description when there is no title.
test.each([
  ['Casamento', { 'corte ': 1, Barba: 1 }, 'Corte + Barba'],
  ['Casamento', { Corte: 4, 'corte ': 1, Barba: 1 }, 'Corte + Barba'],
  ['Casamento', { Deslocamento: 1, Corte: 1, Grampos: 40 }, 'Corte + Casamento'],
  ['Casamento', { Grampos: 40 }, 'Casamento'],
  ['Casamento', {}, 'Casamento'],
  [null, { Corte: 1, 'corte ': 1, Deslocamento: 1 }, 'Corte + Deslocamento'],
])('a visit for "%s" with %j is called %s', (title, items, name) => {
  const quote = {
    title,
    items: Object.entries(items).map(([desc, qty]) => item(desc, qty, 50)),
  };
  expect(serviceOf(quote, [{ name: 'Corte' }, { name: 'Barba' }])).toBe(name);
});

test('a token has 32 letters and digits', () => {
  expect(newQuoteToken()).toMatch(/^[a-z0-9]{32}$/);
});
