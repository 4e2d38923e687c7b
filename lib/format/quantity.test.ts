/*
 * Reads each typed text with no unit, as kilos and as pieces; of these rows, only "2.000" differs
 * between them.
 */
import { readQty } from './quantity';

test.each([
  [',355', 0.355, 0.355],
  ['.355', 0.355, 0.355],
  ['1,5', 1.5, 1.5],
  ['2.000', 2, 2000],
  ['1 000', 1000, 1000],
  ['1 5', NaN, NaN],
  ['10%', NaN, NaN],
  ['', NaN, NaN],
])('"%s" are %d kilos or %d pieces', (typed, kilos, pieces) => {
  expect([readQty(typed), readQty(typed, 'kg'), readQty(typed, 'un')]).toEqual([kilos, kilos, pieces]);
});
