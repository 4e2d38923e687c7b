/*
 * Checks the check digits of bar codes, and that a scanned or typed code leads to the right
 * product, including the code printed on a label.
 */
import { findByCode, labelCode, validEan } from './codes';
import { product } from './testing/records';

// For 96385074 the weighted sum from the right is 4 + 21 + 0 + 15 + 8 + 9 + 6 + 27 = 90, a full
// ten; ending in 5 it gives 91. The last three rows fail by their length or the blank.
test.each([
  ['7891000315507', true],
  ['4006381333931', true],
  ['96385074', true],
  ['036000291452', true],
  ['4006381333932', false],
  ['96385075', false],
  ['036000291453', false],
  ['03600029145', false],
  ['04006381333931', false],
  ['4006381 333931', false],
])('the digits of %s fit: %s', (code, valid) => {
  expect(validEan(code)).toBe(valid);
});

const products = [
  product({ id: 'aaaaaaaa-1111-4000-8000-000000000000', barcode: '4006381333931', sku: 'ABC-1' }),
  product({ id: 'bbbbbbbb-2222-4000-8000-000000000000', barcode: null, sku: '' }),
  product({ id: 'cccccccc-3333-4000-8000-000000000000', barcode: '0012345678905' }),
];

// An index of -1 reads as undefined, which stands for no product.
test.each([
  [' 4006381333931 ', 0],
  ['12345678905', -1],
  ['012345678905', 2],
  ['abc-1', 0],
  ['bbbbbbbb2222', 1],
  // It has a bar code, so no label carries this one.
  ['AAAAAAAA1111', -1],
  ['bbbbbbbb', -1],
  [' ', -1],
])('"%s" finds product %s', (code, index) => {
  expect(findByCode(products, code)).toBe(products[index]);
});

// The bread shares its id with the third product, whose readable bar code keeps it out of the
// search by internal code.
test('what a label carries is found again, also for a code that bars can not say', () => {
  const bread = product({ id: 'cccccccc-3333-4000-8000-000000000000', barcode: 'PÃO-1' });
  expect(labelCode(bread)).toBe('CCCCCCCC3333');
  for (const sold of [...products, bread])
    expect(findByCode([...products, bread], labelCode(sold))).toBe(sold);
});
