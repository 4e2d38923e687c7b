/*
 * Sends messages of the sign-in service through the pattern table and checks the Portuguese text
 * that comes out. Some fit several patterns, so the cases also pin their order: "Email rate limit
 * exceeded, link expired" must count as too many attempts, not as an expired link.
 */
import { authError } from './authError';

test.each([
  ['Invalid login credentials', /^E-mail ou senha incorretos/],
  ['Unable to validate email address: invalid format', /^Confira o e-mail/],
  ['Email address "smtp@gmail.com," is invalid', /^Confira o e-mail/],
  ['Email rate limit exceeded, link expired', /^Muitas tentativas/],
  ['New password should be different from the old password.', /^Senha fraca/],
  ['The password is the same as before', /precisa ser diferente/],
  ['Password update requires reauthentication', /confirme com o código/],
  ['Token has expired or is invalid', /inválido ou expirado/],
  ['Failed to fetch', /^Sem conexão/],
  ['Database exploded', /^Não foi possível concluir/],
  [undefined, /^Não foi possível concluir/],
])('"%s" is told in the words of the app', (message, text) => {
  expect(authError(message)).toMatch(text);
});
