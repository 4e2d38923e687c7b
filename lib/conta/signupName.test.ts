/*
 * Checks that a kept name is found despite capitals and spaces in the address, and is gone once
 * taken.
 */
import { keepSignupName, takeSignupName } from './signupName';

test('the name typed at sign-up serves once, and only the account that was made with it', async () => {
  await keepSignupName(' Joana@Exemplo.com', ' Joana Dias ');
  expect(takeSignupName('bia@exemplo.com')).toBe('');
  expect([takeSignupName('joana@exemplo.com'), takeSignupName('joana@exemplo.com')]).toEqual([
    'Joana Dias',
    '',
  ]);
  expect(takeSignupName('')).toBe('');
});
