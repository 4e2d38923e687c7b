/*
 * Checks that quantities are read and written with a decimal comma, and that a lone point is
 * decimal too: 1.250 is 1.25.
 */
import { numStr, toNum } from './numbers';

test.each([
  ['234,56', 234.56],
  ['R$ 10,5', 10.5],
  ['10.5', 10.5],
  ['1.250', 1.25],
  ['1.234.567,5', 1234567.5],
  ['1\u00a0000,5', 1000.5],
  ['-3,2', -3.2],
  ['1.2.3', NaN],
  ['1,2,3', NaN],
  ['1,', NaN],
  [',5', NaN],
  ['+5', NaN],
  ['r$ 5', NaN],
  ['dez', NaN],
  ['', NaN],
  [null, NaN],
])('"%s" means %s', (text, number) => {
  // `toBe` compares with `Object.is`, for which NaN equals NaN.
  expect(toNum(text)).toBe(number);
});

test.each([
  [234.5, '234,5'],
  [10, '10'],
  [-0.125, '-0,125'],
  [NaN, ''],
  [null, ''],
])('%s is written "%s"', (number, text) => {
  expect(numStr(number)).toBe(text);
});
