import { indexProducts, searchProducts } from './productSearch';
import { product } from './testing/records';

const index = indexProducts([
  product({ name: 'Xampu', category: 'Cabelo', barcode: '7891000315507' }),
  product({ name: 'Escova', category: 'Cabelo', sku: 'ESC-1' }),
  product({ name: 'Água' }),
]);

test.each([
  ['', ['Água', 'Escova', 'Xampu']],
  [' CABELO ', ['Escova', 'Xampu']],
  ['amp', ['Xampu']],
  ['7891000315507', ['Xampu']],
  ['esc-1', ['Escova']],
  ['789', []],
  ['agua', ['Água']],
])('"%s" finds %j', (typed, names) => {
  expect(searchProducts(index, typed).map(({ name }) => name)).toEqual(names);
});
