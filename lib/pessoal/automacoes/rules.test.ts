/*
 * Checks which rule gives an entry its category and scope, and how much of an income the rules put
 * aside. Each case runs one entry through a short list of rules.
 */
import { entry, goal } from '../testing/records';

import type { AutoRule } from './records';
import { applyCategoryRules, savingsFor } from './rules';

const rule = (fields: Partial<AutoRule>): AutoRule =>
  ({ kind: 'categoria', enabled: true, ...fields }) as AutoRule;
const uber = rule({ match: 'uber', category: 'Transporte', scope: 'negocio' });

// "Úber" matches because both sides are folded. "Huberto" holds the same letters, but a Pix needs
// the whole word, and there an "h" stands before it.
test.each([
  ['UBER *TRIP', {}, ['Transporte', 'negocio']],
  ['Úber centro', {}, ['Transporte', 'negocio']],
  ['Feira', {}, ['Lazer', 'pessoal']],
  ['Pix para Huberto', {}, ['Lazer', 'pessoal']],
  ['Uber', { type: 'transferencia' as const }, ['Lazer', 'pessoal']],
])('"%s" %j becomes %j by the first rule whose word is in it', (description, fields, expected) => {
  // The paused rule and the one without a word come first and would give "Moradia" if they
  // counted; "Viagem" would show that a later rule had won.
  const rules = [
    { ...uber, category: 'Moradia', enabled: false },
    rule({ match: '', category: 'Moradia' }),
    uber,
    rule({ match: 'uber', category: 'Viagem' }),
  ];
  const ruled = applyCategoryRules(entry({ description, category: 'Lazer', ...fields }), rules);
  expect([ruled.category, ruled.scope]).toEqual(expected);
});

test('a rule without a scope leaves the scope alone', () => {
  const ruled = applyCategoryRules(entry({ description: 'Uber', scope: 'negocio' }), [
    { ...uber, scope: null },
  ]);
  expect(ruled).toMatchObject({ category: 'Transporte', scope: 'negocio' });
});

// 10% of 234.56 is 23.456, which is rounded to 23.46. The fields of a case replace the rule's own,
// so "reached" takes the place of "g".
test.each([
  ['10 % of any income', { type: 'receita' }, {}, [23.46]],
  ['only incomes of its category', { type: 'receita', category: 'Pró-labore' }, { category: 'Salário' }, []],
  ['nothing of an expense', {}, {}, []],
  ['nothing once the goal is reached', { type: 'receita' }, { goalId: 'reached' }, []],
] as const)('what is put aside: %s', (_name, income, fields, expected) => {
  const goals = [goal(), goal({ id: 'reached', done: true })];
  const rules = [rule({ kind: 'guardar', goalId: 'g', pct: 10, ...fields })];
  const savings = savingsFor(entry({ amount: 234.56, ...income }), rules, goals);
  expect(savings.map(({ amount }) => amount)).toEqual(expected);
});
