/*
 * Checks how typed text becomes a product or a stock quantity, and which message a refusal gives.
 * `read` starts from a form that is valid as it stands and changes only the fields of the case, so
 * a refusal can come from nothing else.
 */
import { moveFormOf, readMoveForm } from './moveForm';
import { formOf, readProductForm, type ProductForm } from './productForm';
import { product } from './testing/records';

/**
 * Not active, yet its bar code is still taken.
 */
const shelf = [product({ id: 'old', barcode: '7891234567895', active: false })];
const read = (typed: Partial<ProductForm>) =>
  readProductForm(shelf)({ ...formOf(), name: ' Tinta 6.0 ', price: '16,67', ...typed });

test.each<[Partial<ProductForm>, string]>([
  [{ name: ' ' }, 'Informe o nome do produto.'],
  [{ price: '' }, 'Informe um preço de venda válido.'],
  [{ price: '-1' }, 'Informe um preço de venda válido.'],
  // As a supplier's list from abroad has it.
  [{ cost: '1,234.56' }, 'Confira o custo. Exemplo: 120,50'],
  [{ barcode: '7891234567891' }, 'Código de barras com dígito verificador inválido. Confira.'],
  [{ barcode: ' 7891234567895' }, 'Já existe um produto com este código de barras.'],
])('a product is refused with %j', (typed, error) => {
  const result = read(typed);
  // Expects a single message, since reading stops at the first field that fails.
  expect('errors' in result && Object.values(result.errors)).toEqual([error]);
});

// The first code is also on the shelf and the second has a wrong check digit; both pass because
// they are stored already.
test.each(['7891234567895', '7891234567891'])(
  'a product that has the code %s already can be changed',
  (barcode) => {
    const twin = product({ id: 'twin', barcode });
    expect(readProductForm(shelf, barcode)(formOf(twin))).toMatchObject({ value: { product: { barcode } } });
  },
);

// The code with 14 digits is kept unchecked, as only 8, 12 or 13 digits are tested for a check
// digit.
test.each<[Partial<ProductForm>, object]>([
  [
    { price: '1.234,50', cost: '' },
    { price: 1234.5, cost: 0 },
  ],
  [{ price: '0' }, { price: 0 }],
  [{ barcode: '17891234567891' }, { barcode: '17891234567891' }],
  [
    { barcode: '', sku: ' ', minStock: '1,5' },
    { barcode: null, sku: null, minStock: 1.5 },
  ],
])('a product is read from %j', (typed, fields) => {
  expect(read(typed)).toMatchObject({ value: { product: { name: 'Tinta 6.0', ...fields }, initial: 0 } });
});

// Only an "ajuste" may be zero or negative; null stands for a refusal.
test.each([
  ['entrada', '2.000', 2000],
  ['entrada', '2,5', 2.5],
  ['entrada', ',5', 0.5],
  ['entrada', '-1', null],
  ['perda', 'x', null],
  ['ajuste', '-1', -1],
  ['ajuste', '0', 0],
  ['ajuste', '', null],
  ['entrada', '0', null],
] as const)('a quantity for "%s": %s', (kind, qty, expected) => {
  const result = readMoveForm(kind, product())({ ...moveFormOf(kind, product(), 3), qty });
  expect('value' in result ? result.value.qty : null).toBe(expected);
});
