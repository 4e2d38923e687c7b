/*
 * Checks that the label on a client's chip grows only as far as needed to tell it from the others
 * in the list, with the usual short form and with first words.
 */
import { firstWords } from '@/lib/format/names';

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

// In the last case "Ana Carolina" and "Ana Souza" could both be someone else, so the whole name
// stands.
test.each([
  [['Ana Carolina de Souza', 'Bia Souza'], 'Ana Carolina'],
  [['Ana Carolina Albuquerque Cavalcanti', 'Ana Carolina Lima'], 'Ana Cavalcanti'],
  [['Ana Carolina Souza', 'Ana Carolina Lima', 'Ana Souza Reis'], 'Ana Carolina Souza'],
])('by first words the first of %j is %s', (names, label) => {
  const listed = names.map((name) => ({ name, phone: '' }));
  expect(chipName(listed[0]!, listed, firstWords)).toBe(label);
});
