/*
 * Covers the counter's Pix charge from the keys typed, through the unpaid sale that stands for it,
 * to the code the client pays. The code is read back with parsePix, so writer and reader are
 * checked against each other.
 */
import { sale } from '@/lib/loja/testing/records';
import type { PixSettings } from '@/lib/perfil/records';

import { keypad, type Key } from './keypad';
import { parsePix } from './parsePix';
import { pixSale, pixSaleCode, pixSaleLabel, waitingSales } from './pixSale';

// The amount is held in cents and stops at nine digits. A key that would pass that is ignored
// whole: after 10,000,000 another "00" changes nothing.
test.each<[Key[], number]>([
  [['1', '2', '3'], 123],
  [['1', '2', '3', '00'], 12_300],
  [['1', '2', '3', '00', '⌫'], 1_230],
  [['⌫'], 0],
  [['1', '2', '3', '4', '5', '6', '7', '8', '9', '5'], 123_456_789],
  [['1', '0', '00', '00', '00', '00'], 10_000_000],
  [['9', '9', '9', '9', '9', '9', '9', '00'], 999_999_900],
])('the keys %j give %s cents', (keys, cents) => {
  expect(keys.reduce(keypad, 0)).toBe(cents);
});

const COUNTER = { number: 42, date: '2027-03-05', time: '09:05' };

test('a code is a sale that waits for its money', () => {
  const charge = pixSale({ amount: 123, description: ' Escova ' }, COUNTER);
  expect(charge).toMatchObject({ ...COUNTER, total: 123, paid: false, note: 'Cobrança Pix · Escova' });
  expect(pixSaleLabel(charge)).toBe('Escova');
  expect(pixSaleLabel(pixSale({ amount: 1, description: ' ' }, COUNTER))).toBe('Pix');

  // Only open charges wait, the newest first. The last sale is unpaid too, but it is no Pix
  // charge.
  const sales = [
    sale({ ...charge, id: 'old', createdAt: 1 }),
    sale({ ...charge, id: 'new', createdAt: 2 }),
    sale({ ...charge, id: 'paid', paid: true }),
    sale({ ...charge, id: 'canceled', canceled: true }),
    sale({ paid: false }),
  ];
  expect(waitingSales(sales).map(({ id }) => id)).toEqual(['new', 'old']);
});

// Key and description share one data object of at most 99 characters. The fixed part takes 18 and
// each field 4 more, so a key of 36 leaves 37 for the description, and one of 77 leaves none.
test.each<[PixSettings['keyType'], string, string | null]>([
  ['email', 'a@b.c', 'Manicure pedicure esmaltacao e cutilagem'],
  ['aleatoria', '123e4567-e89b-12d3-a456-426614174000', 'Manicure pedicure esmaltacao e cutila'],
  ['email', `${'a'.repeat(73)}@b.c`, null],
])('a code with the %s key %s has room for "%s"', (keyType, key, description) => {
  const charge = { amount: 5, description: 'Manicure pedicure esmaltação e cutilagem' };
  // The txid is made from the sale id without hyphens, in capitals, cut so that it has 25
  // characters with its prefix.
  const code = pixSaleCode('7f9c24e5-1111-4222-8333-444455556666', charge, {
    keyType,
    key,
    name: 'Ana',
    city: 'Itu',
  });
  expect(parsePix(code)).toMatchObject({
    description,
    amount: 5,
    txid: 'VLM7F9C24E511114222833344',
    valid: true,
  });
});
