/*
 * Tables of inputs check how an address is normalized, how it is masked for others, and how it is
 * told from a phone number.
 */
import { contactOf } from './contact';
import { maskEmail, normEmail } from './email';

test.each([
  [' Maria@Gmail.com ', 'maria@gmail.com'],
  ['maria@salao.com.br', 'maria@salao.com.br'],
  ['maria@gmail.c', null],
  ['ma ria@gmail.com', null],
  ['maria@a@gmail.com', null],
  ['11987654321', null],
  [undefined, null],
])('the address in "%s" is %s', (text, email) => {
  expect(normEmail(text)).toBe(email);
});

// A name of one or two letters shows one and a single dot. Longer ones show two and at most four
// dots, so the six hidden letters of "fernanda" give four.
test.each([
  ['jo@x.com', 'j•@x.com'],
  ['ana@x.com', 'an•@x.com'],
  ['fernanda@x.com', 'fe••••@x.com'],
  ['sem arroba', 'sem arroba'],
])('others see %s as %s', (email, masked) => {
  expect(maskEmail(email)).toBe(masked);
});

test.each([
  [' ana@x.com', { email: 'ana@x.com' }],
  ['(11) 98765-4321', { phone: '+5511987654321' }],
  ['+351 912 345 678', { phone: '+351912345678' }],
])('a code for "%s" goes to %o', (identifier, contact) => {
  expect(contactOf(identifier)).toEqual(contact);
});
