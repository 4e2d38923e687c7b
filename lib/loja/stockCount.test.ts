/*
 * Checks a stock count from the typed text to the difference and its keeping for the day, and then
 * what follows from the stock: what to order from a supplier and what the shelf is worth. The
 * functions get plain lists and maps, so no store is needed.
 */
import type { StockMove } from './records';
import { orderText, suppliedBy } from './restock';
import { onShelf, stockValue } from './shelf';
import { countEntries, countLines, countsBeside, keptCounts, readCount } from './stockCount';
import { product } from './testing/records';

// The unit decides what a dot means: "3.950" is 3950 pieces but 3.95 kg. The number has to come
// first, so "un 3" gives null, and so does an empty text, which is not the same as a typed 0.
test.each([
  ['1.250,5', 'un', 1250.5],
  ['3.950', 'un', 3950],
  ['3.950', 'kg', 3.95],
  ['3 un', 'un', 3],
  ['8,', 'un', 8],
  [',5 kg', 'kg', 0.5],
  ['1 000 un', 'un', 1000],
  ['0', 'un', 0],
  ['', 'un', null],
  ['un 3', 'un', null],
])('a count typed as "%s" of a product in "%s"', (typed, unit, count) => {
  expect(readCount(typed, unit)).toBe(count);
});

// Of a, 0.1 is found where 0.3 should be, so -0.2. Nothing is known or found of b, which makes 0,
// while c was not counted and stays null.
test('a counted product differs by what was found more or less', () => {
  const shelf = ['a', 'b', 'c'].map((id) => product({ id }));
  const counts = { a: { text: '0,1', at: 5 }, b: { text: '0', at: 5 } };
  const lines = countLines(shelf, new Map([['a', 0.3]]), counts, []);
  expect(lines.map(({ diff }) => diff)).toEqual([-0.2, 0, null]);
  // d has no line here, so its count must outlast the applying of the others.
  const other = { d: { text: '3', at: 5 } };
  expect(countsBeside({ ...counts, ...other }, lines)).toEqual(other);
});

// Ten were found at 5. Only the move at 6 is later and no count itself, so 10 - 2 = 8, just what
// the stock says. The sale at 4 was already missing from the shelf when it was counted.
test('ten are counted, two sold before the count is applied: nothing is missing', () => {
  const move = (createdAt: number, qty: number, counted?: number) =>
    ({ productId: 'a', createdAt, qty, counted }) as StockMove;
  // One was sold before, which another phone tells of only now; another phone has counted too.
  const changes = [move(1, 11), move(4, -1), move(6, -2), move(7, 0, 8)];
  const [line] = countLines(
    [product({ id: 'a' })],
    new Map([['a', 8]]),
    { a: { text: '10', at: 5 } },
    changes,
  );
  expect(line).toMatchObject({ counted: 8, diff: 0 });
});

test('what was typed is there again on the same day', () => {
  const counts = { a: { text: '10', at: 5 } };
  const entries = countEntries(counts, '2027-03-05');
  // Reads through a getter that gives null for an unknown key, as the storage would.
  const open = (day: string) => keptCounts((key) => entries[key] ?? null, day);
  expect([open('2027-03-05'), open('2027-03-06')]).toEqual([counts, {}]);
});

const dye = product({ id: 'dye', name: 'Coloração', minStock: 5, supplierId: 's' });
const foam = product({ id: 'foam', name: 'Espuma', supplierId: 's' });
const old = product({ id: 'old', name: 'Pó', active: false, minStock: 5, supplierId: 's' });
const shelf = [dye, foam, old];

// The dye is low with 5 at a minimum of 5. The foam has no minimum and the old one is no longer
// active, so neither is low, though both are among all of the supplier.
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
  // Only the dye counts: 5 pieces at a cost of 5. The foam's -2 is taken as 0 instead of lowering
  // the sum.
  expect(stockValue(shelf, stock)).toBe(25);
});
