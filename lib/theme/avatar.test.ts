/*
 * Checks that spacing, case and notes in a name don't disturb its avatar.
 */
import { AVATAR_GRADIENTS, avatarGradient, initials } from './avatar';

test('a name has the same colours however it is typed', () => {
  // "abc" hashes to 96354, and 96354 % 7 is 6.
  expect(['abc', 'ABC', ' abc '].map(avatarGradient)).toEqual(Array(3).fill(AVATAR_GRADIENTS[6]));
  // An empty name leaves the hash at 0.
  expect(avatarGradient('')).toBe(AVATAR_GRADIENTS[0]);
});

test.each([
  ['Dona Lúcia (prata)', 'DL'],
  ['abc def ghi', 'AG'],
  ['abc 2', 'A'],
  ['abc', 'A'],
  ['  érica  ', 'É'],
  ['', '?'],
  ['  ', '?'],
])('"%s" has the initials %s', (name, letters) => {
  expect(initials(name)).toBe(letters);
});
