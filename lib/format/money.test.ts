/*
 * Checks how reais are rounded, written and read; the rounding cases lie in a JSON list that gives
 * each result in whole cents.
 */
import cases from './cents.cases.json';
import { brl, parseMoney, roundCents } from './money';

test.each(cases)('$percent % of $amount is $cents cents', ({ amount, percent, cents }) => {
  expect(roundCents((amount * percent) / 100)).toBe(cents / 100);
});

// The sign comes from the amount before rounding, so -0.004 keeps its minus.
test.each([
  [0, 'R$ 0,00'],
  [1234.5, 'R$ 1.234,50'],
  [5432109.5, 'R$ 5.432.109,50'],
  [999.999, 'R$ 1.000,00'],
  [-10, '-R$ 10,00'],
  [-0.004, '-R$ 0,00'],
])('%s is written %s', (amount, text) => {
  expect(brl(amount)).toBe(text);
});

// In 1.200.50 only the first point has exactly three digits after it and goes; the second stays as
// the decimal one.
test.each([
  ['1.200,50', 1200.5],
  ['1.200', 1200],
  ['1.234.567', 1234567],
  ['1.200.50', 1200.5],
  ['12.50', 12.5],
  ['12,5', 12.5],
  ['12 50', 12.5],
  ['1 000,50', 1000.5],
  ['1 000', 1000],
  ['12 5', null],
  ['0.500', 0.5],
  ['−50', -50],
  ['12,', 12],
  ['80', 80],
  ['R$ 1.234,50', 1234.5],
  ['-150,50', -150.5],
  ['9,995', 10],
  ['1,200.50', null],
  ['1,2,3', null],
  ['1.2.3', null],
  ['', null],
  ['R$', null],
  ['dez', null],
  ['1e3', null],
])('"%s" means %s', (text, amount) => {
  expect(parseMoney(text)).toBe(amount);
});
