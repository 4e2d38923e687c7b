import { orderText, suppliedBy } from './restock';
import { onShelf, stockValue } from './shelf';
import { countLines, readCount } from './stockCount';
import { product } from './testing/records';

test.each([
  ['1.250,5', 'un', 1250.5],
  ['3.950', 'un', 3950],
  ['3.950', 'kg', 3.95],
  ['3 un', 'un', 3],
  ['8,', 'un', 8],
  ['0', 'un', 0],
  ['', 'un', null],
  ['un 3', 'un', null],
])('a count typed as "%s" of a product in "%s"', (typed, unit, count) => {
  expect(readCount(typed, unit)).toBe(count);
});

test('a counted product differs by what was found more or less', () => {
  const shelf = ['a', 'b', 'c'].map((id) => product({ id }));
  const lines = countLines(shelf, new Map([['a', 0.3]]), { a: '0,1', b: '0' });
  expect(lines.map(({ diff }) => diff)).toEqual([-0.2, 0, null]);
});

const dye = product({ id: 'dye', name: 'Coloração', minStock: 5, supplierId: 's' });
const foam = product({ id: 'foam', name: 'Espuma', supplierId: 's' });
const old = product({ id: 'old', name: 'Pó', active: false, minStock: 5, supplierId: 's' });
const shelf = [dye, foam, old];

test('what runs out is ordered; when nothing does, everything of the supplier is offered', () => {
  const supplier = { id: 's', name: 'Bela', createdAt: 0, updatedAt: 0 };
  const stock = new Map([
    ['dye', 5],
    ['foam', -2],
  ]);
  expect(suppliedBy(supplier, shelf, stock)).toEqual({ all: shelf, low: [dye] });
  expect(orderText(supplier, [dye, foam])).toBe(
    'Olá Bela! Gostaria de fazer um pedido:\n• Coloração: ___ un\n• Espuma: ___ un',
  );
  expect(onShelf(shelf, stock, 'baixo')).toEqual([dye]);
  expect(stockValue(shelf, stock)).toBe(25);
});
