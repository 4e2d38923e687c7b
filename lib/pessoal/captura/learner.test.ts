/*
 * Past entries are learned into a model and one new description is asked of it, which shows when
 * the person's own habit decides and when the common rule steps in.
 */
import { entry } from '../testing/records';

import { learnCategories, predictCategory } from './learner';

const spent = (category: string, ...descriptions: string[]) =>
  descriptions.map((description) => entry({ category, description }));
const bakery = spent('Alimentação', 'Padaria Sol', 'PADARIA 12', 'Pão da padaria');
const byRule = (category: string) => ({ category, confidence: 0.5, from: 'rule' });
const guess = (entries = bakery, description = 'Padaria Central') =>
  predictCategory(learnCategories(entries, 'despesa'), description, 'despesa');

// In the third case n is 7 and 4 words are known, so unseen is 2: Alimentação scores 3/7 × 3.5/5 =
// 0.3, Lazer 4/7 × 1.5/6 ≈ 0.143, and 0.3/0.443 rounds to 0.68. The fourth ties at 0.5, under
// SURE_ENOUGH.
test.each([
  ['as the person did before', bakery, { category: 'Alimentação', confidence: 1, from: 'learned' }],
  ['by common words, of too few entries', bakery.slice(1), byRule('Mercado')],
  [
    'by the words that speak most for one category',
    [...bakery, ...spent('Lazer', 'Padaria do clube', 'Clube', 'Clube', 'Clube')],
    { category: 'Alimentação', confidence: 0.68, from: 'learned' },
  ],
  [
    'by common words, between two that fit alike',
    [...bakery, ...spent('Lazer', 'padaria', 'padaria', 'padaria')],
    byRule('Mercado'),
  ],
])('a description is sorted %s', (_name, entries, expected) => {
  expect(guess(entries)).toEqual(expected);
});

test('words that the person never used go by the common rule', () => {
  expect(guess(bakery, 'Posto Shell')).toEqual(byRule('Transporte'));
  expect(guess(bakery, 'Xyz')).toBeNull();
});
