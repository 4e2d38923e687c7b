/*
 * Lists for each password its score and the rules it misses, in checklist order; it is accepted
 * from a score of 2 on.
 */
import { passwordOk, passwordRules, passwordScore, type Score } from './password';

// The last row has 73 characters, one over MAX_PASSWORD: it misses no rule, yet scores 1.
test.each<[password: string, score: Score, missing: string, email: string]>([
  ['', 0, 'len letter digit common', ''],
  ['aaaaaaaa', 1, 'digit common', ''],
  ['aaaaaaaa1', 2, '', ''],
  ['Senha123', 1, 'common', ''],
  ['flor4567', 2, '', ''],
  ['Flor4567', 3, '', ''],
  ['flor456é', 3, '', ''],
  ['flordelis456', 3, '', ''],
  ['flordelis45!', 4, '', ''],
  ['minhaANA99', 1, 'common', 'ana@exemplo.com'],
  ['minhaan99', 2, '', 'an@exemplo.com'],
  [`flor4567${'x'.repeat(65)}`, 1, '', ''],
])('the password "%s" scores %i', (password, score, missing, email) => {
  const rules = passwordRules(password, email).filter((rule) => !rule.ok);
  expect(rules.map((rule) => rule.id).join(' ')).toBe(missing);
  expect(passwordScore(password, email)).toBe(score);
  expect(passwordOk(password, email)).toBe(score > 1);
});
