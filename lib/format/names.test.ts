import { compareNames, firstName, sortByName } from './names';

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
