import { isCovered, redirectOf } from './frame';

const settled = { ready: true, known: true, onboarded: true };
const isNew = { ...settled, onboarded: false };
const unsettled = { ready: true, known: false, onboarded: false };
const inside = { isPublic: false, authReady: true, signedIn: true, recovering: false, profile: settled };

test.each([
  ['at home', { ...inside, first: '(tabs)' }, null, false],
  ['signed out', { ...inside, first: '(tabs)', signedIn: false }, '/login', false],
  ['signed out at the sign-in screen', { ...inside, first: 'login', signedIn: false }, null, false],
  [
    'signed out on a client page',
    { ...inside, first: 'agendar', isPublic: true, signedIn: false },
    null,
    false,
  ],
  [
    'setting a new password, on a client page',
    { ...inside, first: 'c', isPublic: true, recovering: true },
    '/redefinir-senha',
    false,
  ],
  ['a new business', { ...inside, first: 'agenda', profile: isNew }, '/onboarding', false],
  ['a new business in its first steps', { ...inside, first: 'onboarding', profile: isNew }, null, false],
  ['a profile that may still come', { ...inside, first: 'agenda', profile: unsettled }, null, true],
  [
    'records that still come',
    { ...inside, first: 'agenda', profile: { ...settled, known: false } },
    null,
    false,
  ],
])('%s', (_, now, redirect, covered) => {
  expect(redirectOf(now)).toBe(redirect);
  expect(isCovered(now)).toBe(covered);
});
