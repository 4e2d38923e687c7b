/*
 * Checks how a typed rule is read, for entries and for lines of a statement, how a change of kind
 * alters the form, and how a stored rule is put into words. The cases start from two forms built
 * on the same goals and change single fields of them.
 */
import { goal } from '../testing/records';

import type { AutoRule } from './records';
import { newForm, ofKind, readLineRule, readRuleForm } from './ruleForm';
import { ruleText } from './ruleText';

/**
 * The reached goal stands first, so newForm has to pass over it to arrive at the open one, "g".
 */
const goals = [goal({ id: 'reached', done: true }), goal()];
const begun = newForm(goals);
/**
 * ofKind gives only the fields that change, so they are laid over the form.
 */
const saving = { ...begun, ...ofKind('guardar', begun) };

test.each([
  [
    { ...begun, match: ' Uber ' },
    { value: { kind: 'categoria', match: 'Uber', category: 'Transporte', pct: null } },
  ],
  [{ ...begun, match: ' u ' }, { errors: { match: 'Informe a palavra a procurar (mín. 2 letras).' } }],
  [saving, { value: { kind: 'guardar', match: null, category: null, scope: null, goalId: 'g', pct: 10 } }],
  [{ ...saving, pct: '150' }, { value: { pct: 100 } }],
  [{ ...saving, pct: '2,5' }, { value: { pct: 2.5 } }],
  [{ ...saving, pct: '' }, { errors: { pct: 'Escolha a meta e a porcentagem.' } }],
  [{ ...saving, goalId: '' }, { errors: { pct: 'Escolha a meta e a porcentagem.' } }],
])('%j', (form, read) => {
  expect(readRuleForm(form)).toMatchObject(read);
});

// The word is trimmed before it is measured: " a " leaves one letter, which is too few, while 70
// letters are cut to 60.
test.each([
  [' Oficina ', 'Transporte', 'oficina'],
  ['x'.repeat(70), 'Transporte', 'x'.repeat(60)],
  [' a ', 'Transporte', undefined],
  ['oficina', '', undefined],
])('the word %j for %j in a statement', (match, category, word) => {
  const read = readLineRule({ ...begun, match, category });
  expect('value' in read ? read.value.match : undefined).toBe(word);
});

test('another kind begins with its usual category, the same one keeps the chosen', () => {
  const salary = { ...saving, category: 'Salário' };
  // Pressing "guardar" again changes nothing; coming from the other kind it would have emptied the
  // category.
  expect({ ...salary, ...ofKind('guardar', salary) }).toEqual(salary);
  expect(ofKind('categoria', saving)).toEqual({
    kind: 'categoria',
    category: 'Transporte',
    scope: 'pessoal',
  });
});

test('a rule in words', () => {
  const uber = { kind: 'categoria', match: 'uber', category: 'Transporte', scope: 'negocio' } as AutoRule;
  const part = { kind: 'guardar', goalId: 'g', pct: 2.5 } as AutoRule;
  expect(
    [uber, part, { ...part, category: 'Salário', goalId: 'x' }].map((rule) => ruleText(rule, goals).title),
  ).toEqual([
    'Contém “uber” → Transporte · Negócio',
    'Guardar 2,5% de toda receita em Reserva',
    'Guardar 2,5% de Salário em meta removida',
  ]);
});
