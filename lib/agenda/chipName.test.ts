import { chipName } from './chipName';

test.each([
  [['Ana'], 'Ana'],
  [['Ana Clara de Souza', 'Bia Souza'], 'Ana Souza'],
  [['Ana Clara Souza', 'Ana Souza'], 'Ana Clara Souza'],
  [['Maria Aparecida dos Santos Lima', 'Maria Lima'], 'Maria Aparecida dos Santos …'],
  [['Ana Lima', 'Ana Lima'], 'Ana Lima · 1230'],
])('the first of %j is %s', (names, label) => {
  const listed = names.map((name, index) => ({ name, phone: `(71) 99999-123${index}` }));
  expect(chipName(listed[0]!, listed)).toBe(label);
});
