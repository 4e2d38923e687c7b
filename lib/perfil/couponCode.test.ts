/*
 * Checks that signs and accented letters go, and that a 21st character is cut.
 */
import { normCode } from './couponCode';

test.each([
  [' promo-10 ', 'PROMO10'],
  ['ação10', 'AO10'],
  ['abcdefghij-0123456789x', 'ABCDEFGHIJ0123456789'],
])('"%s" is kept as %s', (typed, code) => expect(normCode(typed)).toBe(code));
