/*
 * Checks how the opening amount and the name of an account are read, including a negative amount,
 * an empty one that counts as 0, and the refusals.
 */
import { formOf, readAccountForm } from './accountForm';

test.each([
  ['1.500', 1500],
  ['-150,50', -150.5],
  ['', 0],
])('an account that starts with "%s"', (opening, amount) => {
  expect(readAccountForm({ ...formOf(), name: ' Nubank ', opening })).toEqual({
    value: { name: 'Nubank', kind: 'corrente', opening: amount, knownOn: null },
  });
});

test('an account without a name, and one whose amount is none', () => {
  expect(readAccountForm({ ...formOf(), name: '  ' })).toEqual({
    errors: { name: 'Informe o nome da conta.' },
  });
  expect(readAccountForm({ ...formOf(), name: 'Caixa', opening: '1,2,3' })).toHaveProperty('errors.opening');
});
