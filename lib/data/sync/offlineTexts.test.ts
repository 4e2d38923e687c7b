/*
 * Checks the Portuguese wording for one, several and no waiting changes, and the steps at which an
 * age changes its unit.
 */
import { agoLabel, offlineLine } from './offlineTexts';

test.each([
  [0, true, 'Sem internet. O que lançar agora fica salvo e é enviado quando a conexão voltar.'],
  [1, true, 'Sem internet. 1 alteração guardada no aparelho, enviada quando a conexão voltar.'],
  [3, true, 'Sem internet. 3 alterações guardadas no aparelho, enviadas quando a conexão voltar.'],
  [2, false, 'Sem internet. 2 alterações guardadas no aparelho, enviadas quando você entrar de novo nele.'],
])('the banner with %i waiting changes, signed in: %s', (pending, signedIn, text) =>
  expect(offlineLine(pending, signedIn)).toBe(text),
);

const MINUTE = 60_000;
test.each([
  [0.98, 'agora'],
  [-5, 'agora'],
  [59, 'há 59 min'],
  [60, 'há 1 h'],
  [47 * 60 + 59, 'ontem'],
  [48 * 60, 'há 2 dias'],
])('%d minutes ago', (minutes, text) => {
  // A fixed moment keeps the ages exact: 0.98 minutes rounds down to 0, and -5 stands for a moment
  // still to come.
  const now = 1_800_000_000_000;
  expect(agoLabel(now - minutes * MINUTE, now)).toBe(text);
});
