/*
 * Checks how a sale is built from a request, how sales are sorted and numbered, and which stock
 * moves they make. The functions are called directly with plain records, so no store or backend is
 * needed.
 */
import type { Sale } from './records';
import { newestSales, newSale, nextSaleNumber, openSales, saleMoves, type SaleRequest } from './sales';
import { item, sale } from './testing/records';

/**
 * What `sell` adds to a request: number, date, time and the open session.
 */
const COUNTER = { number: 8, date: '2027-03-05', time: '09:05', sessionId: 'c' };

// One item of 10 less a discount of 1 makes 9. In cash, a missing `received` counts as the exact
// sum, and 20 gives 11 back; for Pix the 20 is dropped.
test.each<[string, Partial<SaleRequest>, Partial<Sale>]>([
  ['in cash, exactly', { method: 'dinheiro' }, { paid: true, received: 9, change: 0 }],
  ['in cash, with change', { method: 'dinheiro', received: 20 }, { paid: true, received: 20, change: 11 }],
  ['by Pix', { method: 'pix', received: 20 }, { paid: true, received: null, change: null }],
  ['by a Pix still to come', { method: 'pix', paid: false }, { paid: false }],
  ['on credit', { method: 'fiado' }, { paid: false, received: null }],
  ['on credit, settled at once', { method: 'fiado', paid: true }, { paid: true }],
])('a sale %s', (_name, request, expected) => {
  const sold = newSale({ items: [item()], discount: 1, method: 'pix', ...request }, COUNTER);
  expect(sold).toMatchObject({
    ...COUNTER,
    subtotal: 10,
    discount: 1,
    total: 9,
    canceled: false,
    ...expected,
  });
});

test('sales of one moment stand in one order, however a phone keeps them', () => {
  // The first two share a `createdAt`, so only the number can tell which is newer.
  const [first, second, later] = [1, 2, 3].map((number) => sale({ number, createdAt: number === 3 ? 9 : 5 }));
  // Both orders are tried, because a sort that left ties alone would pass with one of them.
  for (const kept of [
    [first!, second!, later!],
    [later!, second!, first!],
  ])
    expect(newestSales(kept)).toEqual([later, second, first]);
});

test('a sale is open until it is paid or cancelled', () => {
  const open = sale({ paid: false });
  expect(openSales([sale(), open, sale({ paid: false, canceled: true })])).toEqual([open]);
});

test('only products move the stock, and come back as they left', () => {
  // Ids with a prefix and the empty id make no move.
  const sold = sale({
    items: [
      item({ productId: 'servico:1' }),
      item({ productId: 'a', qty: 2, cost: 3 }),
      item({ productId: 'maquininha:x' }),
      item({ productId: '' }),
      item({ productId: 'b', qty: 0.25 }),
    ],
  });
  const leaving = saleMoves(sold);
  expect(leaving.map(({ productId, qty }) => [productId, qty])).toEqual([
    ['a', -2],
    ['b', -0.25],
  ]);
  expect(leaving[0]).toMatchObject({ kind: 'venda', unitCost: 3, saleId: 's', date: sold.date });
  expect(saleMoves(sold, 'devolucao').map(({ qty }) => qty)).toEqual([2, 0.25]);
});

test('sales are numbered from 1, after the highest one, canceled or not', () => {
  expect(nextSaleNumber([])).toBe(1);
  // The canceled 7 still counts, so the next is 8 and not 3.
  expect(nextSaleNumber([7, 1, 2].map((number) => sale({ number, canceled: number === 7 })))).toBe(8);
});
