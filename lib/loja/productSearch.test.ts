/*
 * Checks which products a typed text finds, and in which order.
 */
import { indexProducts, searchProducts } from './productSearch';
import { product } from './testing/records';

/**
 * Not in order of name, so the expected lists also prove the sorting.
 */
const index = indexProducts([
  product({ name: 'Xampu', category: 'Cabelo', barcode: '7891000315507' }),
  product({ name: 'Escova', category: 'Cabelo', sku: 'ESC-1' }),
  product({ name: 'Água' }),
  product({ name: 'Tubo PVC 25 mm' }),
  product({ name: 'Tubo PVC 20 mm' }),
]);

// A bar code must match as a whole: "789" finds nothing, though one code starts with it.
test.each([
  ['', ['Água', 'Escova', 'Tubo PVC 20 mm', 'Tubo PVC 25 mm', 'Xampu']],
  [' CABELO ', ['Escova', 'Xampu']],
  ['amp', ['Xampu']],
  ['7891000315507', ['Xampu']],
  ['esc-1', ['Escova']],
  ['789', []],
  ['agua', ['Água']],
  ['tubo 25', ['Tubo PVC 25 mm']],
  ['tubo pvc 2', ['Tubo PVC 20 mm', 'Tubo PVC 25 mm']],
  ['tubo 30', []],
])('"%s" finds %j', (typed, names) => {
  expect(searchProducts(index, typed).map(({ name }) => name)).toEqual(names);
});
