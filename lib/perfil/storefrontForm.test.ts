/*
 * Checks what the typed storefront becomes when it is read: prices in Brazilian and plain
 * notation, incomplete packages and the ways to give an Instagram name. Each case changes a form
 * made from the default profile.
 */
import { DEFAULT_PROFILE } from './defaults';
import { readStorefrontForm, storefrontForm, type PackageForm, type StorefrontForm } from './storefrontForm';

const read = (change: Partial<StorefrontForm>) =>
  readStorefrontForm({ ...storefrontForm(DEFAULT_PROFILE), ...change }, false);
/**
 * Only the first of the form's four places is given, and complete, so a case fails or passes by
 * the field it changes.
 */
const offer = (change: Partial<PackageForm>) => [
  { name: 'Dez', sessions: '10', price: '1.234,50', note: '', ...change },
];

test.each<[change: Partial<PackageForm>, price: number | null]>([
  [{}, 1234.5],
  [{ price: '' }, 0],
  [{ price: '150.50' }, 150.5],
  [{ price: '1,2,3' }, null],
  [{ sessions: '0' }, null],
])('a package with %j costs %s', (change, price) => {
  const result = read({ packages: offer(change) });
  if (price === null) expect(result).toHaveProperty('message');
  else expect(result).toMatchObject({ value: { shown: { packages: [{ price }] } } });
});

test.each([
  ['@studio.ana', 'studio.ana'],
  ['https://www.instagram.com/studio.ana?igsh=Zm9v', 'studio.ana'],
  ['', null],
  ['studio-ana', undefined],
  ['a'.repeat(31), undefined],
])('the Instagram "%s" is kept as %s', (instagram, kept) => {
  // Three outcomes are told apart: a name, null for a field left empty, and undefined when the
  // form was refused and has no value.
  const result = read({ instagram });
  expect('value' in result ? result.value.fields.instagram : undefined).toBe(kept);
});
