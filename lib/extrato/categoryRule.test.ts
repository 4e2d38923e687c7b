/*
 * Checks that the word is trimmed, put in lower case and cut to 60 characters.
 */
import { readCategoryRule } from './categoryRule';

test.each([
  [' Oficina ', 'Transporte', 'oficina'],
  ['x'.repeat(70), 'Transporte', 'x'.repeat(60)],
  [' a ', 'Transporte', undefined],
  ['oficina', '', undefined],
])('the word %j for %j', (match, category, word) => {
  const read = readCategoryRule({ match, category, scope: null });
  // A refused form has `errors` and no `value`.
  expect('value' in read ? read.value.match : undefined).toBe(word);
});
