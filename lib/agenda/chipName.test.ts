import { chipName } from './chipName';

test.each([
  ['Ana', ['Ana'], 'Ana'],
  ['Ana Clara de Souza', ['Ana Clara de Souza', 'Bia Souza'], 'Ana Souza'],
  ['Ana Clara Souza', ['Ana Clara Souza', 'Ana Souza'], 'Ana Clara Souza'],
  [
    'Maria Aparecida dos Santos Lima',
    ['Maria Aparecida dos Santos Lima', 'Maria Lima'],
    'Maria Aparecida dos Santos …',
  ],
])('%s among %j is %s', (name, names, label) => expect(chipName(name, names)).toBe(label));
