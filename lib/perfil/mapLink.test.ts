/*
 * Checks that an address is trimmed and percent-encoded, comma included.
 */
import { osmLink } from './mapLink';

test('a map looks an address up as it was typed', () => {
  expect(osmLink(' Rua A, 10 ')).toMatch(/\/search\?query=Rua%20A%2C%2010$/);
});
