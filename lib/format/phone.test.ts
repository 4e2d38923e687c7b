/*
 * Checks the phone mask for whole pasted numbers and for typing key by key, where each result is
 * the input of the next step and must survive being formatted again.
 */
import { formatPhone } from './phone';

/** A field shows what `formatPhone` makes of its text after every key. */
const type = (keys: string) => [...keys].reduce((shown, key) => formatPhone(shown + key), '');

// The bracket closes with the third digit, and the hyphen moves one place on when an eleventh
// digit makes it a mobile.
test('the mask grows with the digits', () => {
  const shown = ['', '7', '71', '713', '71333344', '7133334444', '71999991234'].map(formatPhone);
  expect(shown).toEqual(['', '(7', '(71', '(71) 3', '(71) 3333-44', '(71) 3333-4444', '(71) 99999-1234']);
});

// Some pasted numbers carry invisible marks of writing direction, which must not hide the plus or
// reach the field.
test.each([
  ['+55 71 99999-1234', '(71) 99999-1234'],
  ['+55 (71) 3333-4444', '(71) 3333-4444'],
  ['+55 (071) 99999-1234', '(71) 99999-1234'],
  ['(+55) 71 99999-1234', '(71) 99999-1234'],
  ['\u202a+55 71 99999-1234\u202c', '(71) 99999-1234'],
  ['\u206871 99999-1234\u2069', '(71) 99999-1234'],
  ['\u202a+1 305 555 0199\u202c', '+1 305 555 0199'],
  ['5571999991234', '(71) 99999-1234'],
  ['071 99999-1234', '(71) 99999-1234'],
  ['0 15 71 99999-1234', '(71) 99999-1234'],
  ['55 55 99999-1234', '(55) 99999-1234'],
  ['+1 305 555 0199', '+1 305 555 0199'],
  ['+595 21 123 456', '+595 21 123 456'],
])('%s pasted gives %s', (pasted, shown) => {
  expect(formatPhone(pasted)).toBe(shown);
});

test('a number of the area code 55 keeps it, also when a digit too many is typed', () => {
  expect(type('55999991234')).toBe('(55) 99999-1234');
  expect(type('559999912345')).toBe('(55) 99999-1234');
  // A 5 typed in front makes twelve digits; the first eleven stay, and the last 4 drops out.
  expect(formatPhone('5(55) 99999-1234')).toBe('(55) 59999-9123');
});

// Other countries' numbers keep the blanks they were written with, and get none when typed
// without.
test('a country code can be typed after a plus', () => {
  expect(type('+5571999991234')).toBe('(71) 99999-1234');
  expect(type('+13055550199')).toBe('+13055550199');
});
