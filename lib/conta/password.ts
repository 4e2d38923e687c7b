/*
 * Judges a new password by a checklist and a score. passwordOk demands every rule and also an
 * upper length, which the checklist does not mention. passwordScore builds on it: 0 is empty, 1 is
 * refused, and 2 or more is accepted.
 */
import { localPart } from './email';

export const MAX_PASSWORD = 72;

interface PasswordRule {
  id: 'len' | 'letter' | 'digit' | 'common';
  label: string;
  ok: boolean;
}

export type Score = 0 | 1 | 2 | 3 | 4;

export const SCORE_LABEL: Record<Score, string> = { 0: '', 1: 'Fraca', 2: 'Razoável', 3: 'Boa', 4: 'Forte' };

/** What a new password has to fulfil, in the order of the checklist. */
export function passwordRules(password: string, email = ''): PasswordRule[] {
  // An empty password fails `common` too, so that no rule looks fulfilled before anything is
  // typed.
  return [
    { id: 'len', label: 'Pelo menos 8 caracteres', ok: password.length >= 8 },
    { id: 'letter', label: 'Uma letra', ok: /[a-zà-ÿ]/i.test(password) },
    { id: 'digit', label: 'Um número', ok: /\d/.test(password) },
    {
      id: 'common',
      label: 'Não ser uma senha comum nem conter seu e-mail',
      ok: password !== '' && !isCommon(password.toLowerCase(), localPart(email).toLowerCase()),
    },
  ];
}

export function passwordOk(password: string, email = ''): boolean {
  return password.length <= MAX_PASSWORD && passwordRules(password, email).every((rule) => rule.ok);
}

export function passwordScore(password: string, email = ''): Score {
  if (password === '') return 0;
  if (!passwordOk(password, email)) return 1;
  // Accented letters count as variety like any sign: "flor456é" scores 3, "flor4567" only 2.
  const varied = (/[a-z]/.test(password) && /[A-Z]/.test(password)) || /[^A-Za-z0-9]/.test(password);
  if (password.length >= 12) return varied ? 4 : 3;
  return varied ? 3 : 2;
}

/**
 * Both arguments must be in lower case, as COMMON is. Names under three letters are ignored, since
 * "an" would rule out too many passwords.
 */
function isCommon(password: string, name: string): boolean {
  const oneCharacter = /^(.)\1+$/s.test(password);
  return COMMON.has(password) || oneCharacter || (name.length >= 3 && password.includes(name));
}

/** The first ones that a stranger tries. */
const COMMON = new Set([
  '12345678',
  '123456789',
  '1234567890',
  '87654321',
  '11111111',
  '00000000',
  '11223344',
  '12341234',
  '123123123',
  'qwertyui',
  'qwerty123',
  'asdfghjk',
  '1q2w3e4r',
  '1qaz2wsx',
  'abcd1234',
  'abc12345',
  'password',
  'password1',
  'senha123',
  'senha1234',
  'mudar123',
  'velmora1',
  'velmora123',
]);
