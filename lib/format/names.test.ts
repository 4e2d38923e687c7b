/*
 * Checks the order of names in lists and the short forms used to address people.
 */
import { compareNames, firstAndLast, firstName, firstWords, sortByName } from './names';

// Ana and ana share one key, so plain comparison decides and puts the capital first. A blank sorts
// before letters: Ana Paula precedes Anabela.
test('names stand in alphabetical order, whatever their accents and case', () => {
  const names = ['zeca', 'Érica', 'Ana Paula', 'Bruno', 'Anabela', 'ana', 'Ênio', 'Çelina', 'Ana'];
  expect(sortByName(names, (name) => name)).toEqual([
    'Ana',
    'ana',
    'Ana Paula',
    'Anabela',
    'Bruno',
    'Çelina',
    'Ênio',
    'Érica',
    'zeca',
  ]);
});

test('equal names keep the order of the list', () => {
  expect(compareNames('Érica', 'Érica')).toBe(0);
});

// A title counts only with a blank and another word after it, so Dona alone and Seubert are names.
test.each([
  [' Ana Paula Lima', 'Ana'],
  ['Dona Marta Reis', 'Dona Marta'],
  ['Dr. José', 'Dr. José'],
  ['Dona', 'Dona'],
  ['Seubert Lima', 'Seubert'],
  ['', ''],
])('%s is addressed as %s', (name, first) => {
  expect(firstName(name)).toBe(first);
});

// A text that is nothing but a note is kept whole, or no name would remain.
test.each([
  ['Bia da Rocha', 'Bia da Rocha', 'Bia Rocha'],
  ['Dona Lúcia (prata)', 'Dona Lúcia', 'Dona Lúcia'],
  ['Maria  Aparecida dos Santos Lima', 'Maria Aparecida', 'Maria Lima'],
  ['Seu Zé da Silva', 'Seu Zé', 'Seu Zé Silva'],
  ['Ana', 'Ana', 'Ana'],
  ['(sem nome)', '(sem nome)', '(sem nome)'],
  ['', '', ''],
])('%s is for short %s, or %s', (name, words, ends) => {
  expect([firstWords(name), firstAndLast(name)]).toEqual([words, ends]);
});
