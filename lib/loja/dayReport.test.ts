/*
 * Tests `dayReport` on small lists of sales: which ones count towards a day, how its products are
 * ranked, and what an empty day gives.
 */
import { dayReport } from './dayReport';
import { item, sale } from './testing/records';

const day = '2027-03-05';

test('a day counts what was paid for, after discounts, and what the goods cost', () => {
  const report = dayReport(
    [
      sale({ total: 18, discount: 2, items: [item({ qty: 2 })] }),
      sale({ total: 30, items: [item({ productId: 'servico:1', price: 30, cost: 0 })] }),
      // A Pix charge has no items.
      sale({ total: 2.01, paid: false }),
      sale({ total: 50, canceled: true, items: [item({ qty: 5 })] }),
      sale({ total: 50, date: '2027-03-06' }),
    ],
    day,
  );
  // The first three sales count, paid or not: 18 + 30 + 2.01 = 50.01, and a third of it rounds to
  // 16.67.
  expect(report).toMatchObject({ count: 3, total: 50.01, cost: 10, profit: 40.01, ticket: 16.67 });
});

test('the five products that brought in most, by the name first sold', () => {
  const lines = [1, 2, 3, 4, 5, 6].map((price) => item({ productId: `p${price}`, name: `${price}`, price }));
  const again = item({ productId: 'p1', name: 'Renamed', price: 1, qty: 4 });
  const { top } = dayReport([sale({ items: lines }), sale({ items: [again] })], day);
  // p1 reaches 1 + 4 × 1 = 5 and ties with p5, but stays ahead: the map keeps insertion order and
  // the sort is stable.
  expect(top.map(({ name, qty, total }) => [name, qty, total])).toEqual([
    ['6', 1, 6],
    ['1', 5, 5],
    ['5', 1, 5],
    ['4', 1, 4],
    ['3', 1, 3],
  ]);
});

test('a day without sales', () => {
  expect(dayReport([], day)).toEqual({ count: 0, total: 0, cost: 0, profit: 0, ticket: 0, top: [] });
});
