/*
 * Derives stock moves from visits and a price list, then compares them with the moves already
 * stored. The tests feed the output of `consumptionMoves` back in as `stored`, as happens when the
 * stock is settled again after the price list or a visit has changed. `diffConsumption` then tells
 * what would be added or removed.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Service, ServiceConsumption } from '@/lib/perfil/records';

import { consumptionMoves, diffConsumption } from './consumption';

const START = '2027-03-05';

const service = (name: string, used: Record<string, number>): Service => ({
  id: name,
  name,
  price: 0,
  frequencyDays: 30,
  consumption: Object.entries(used).map(([productId, qty]): ServiceConsumption => ({ productId, qty })),
});
const done = (text: string, date = START) => visit({ status: 'Realizado', service: text, date });

/**
 * The list holds the awkward cases on purpose: "Barba" is both a former name of one service and
 * the name of two others, one name contains a plus, and the towel has a quantity of 0.
 */
const PRICES = [
  { ...service('Coloração', { dye: 1, shampoo: 0.1 }), names: ['Tintura', 'Barba', 'Coloração'] },
  service('Lavagem', { shampoo: 0.2, towel: 0 }),
  service('Corte', {}),
  service('Corte + barba', {}),
  service('Barba', { foam: 5 }),
  service('barba ', { foam: 1 }),
];

test.each([
  ['written otherwise', done(' coloração '), { dye: -1, shampoo: -0.1 }],
  ['under a name that the service had', done('Tintura'), { dye: -1, shampoo: -0.1 }],
  ['a quantity of 0', done('Lavagem'), { shampoo: -0.2 }],
  ['two services in one visit', done('Coloração + Lavagem'), { dye: -1, shampoo: -0.3 }],
  ['one service with a plus in its name', done('Corte + barba'), {}],
  ['that one beside another', done('Lavagem + Corte + barba'), { shampoo: -0.2 }],
  ['two services of the same name', done('Barba'), { foam: -1 }],
  ['before the first list', done('Coloração', '2027-03-04'), {}],
  ['not done yet', visit({ service: 'Coloração', date: START }), {}],
])('what a visit uses up: %s', (_, appointment, used) => {
  const moves = consumptionMoves([appointment], PRICES, START);
  expect(Object.fromEntries(moves.map(({ productId, qty }) => [productId, qty]))).toEqual(used);
});

test('what was used stays used when its service is renamed or deleted', () => {
  const visits = [done('Coloração + Lavagem')];
  const used = consumptionMoves(visits, PRICES, START);
  const stored = used.map((move) => ({ ...move, createdAt: 1, updatedAt: 1 }));
  const renamed = PRICES.map((one) => (one.name === 'Coloração' ? { ...one, name: 'Cor' } : one));
  const after = (now: typeof visits, services: Service[]) =>
    diffConsumption(consumptionMoves(now, services, START, stored), stored, START);
  // The renamed service still has "Coloração" among its `names`. With an empty price list the text
  // is no longer listed, so the stored moves are handed back and nothing differs.
  expect(after(visits, renamed)).toEqual({ add: [], remove: [] });
  expect(after(visits, [])).toEqual({ add: [], remove: [] });
  // Another service was done after all.
  expect(after([done('Corte')], renamed).remove).toHaveLength(2);
});

// Only a swap keeps the old product: the dye is gone from the list and the tint is new, so the dye
// stays at -1, the tint is not charged, and the shampoo still follows the list to -0.2. When
// products are only dropped or only added, the moves are worked out anew.
test.each([
  ['another brand', { tint: 1, shampoo: 0.2 }, { dye: -1, shampoo: -0.2 }],
  ['a product less', { shampoo: 0.1 }, { shampoo: -0.1 }],
  ['a product more', { dye: 1, shampoo: 0.1, glove: 2 }, { dye: -1, shampoo: -0.1, glove: -2 }],
  ['nothing any more', {}, {}],
])('what a visit had used, once its service uses %s', (_, list: Record<string, number>, expected) => {
  const stored = consumptionMoves([done('Coloração')], PRICES, START).map((move) => ({
    ...move,
    createdAt: 1,
    updatedAt: 1,
  }));
  // Stored moves are matched by the visit's id and the note, so both visits made here have to
  // carry the same id and text.
  const moves = consumptionMoves([done('Coloração')], [service('Coloração', list)], START, stored);
  expect(Object.fromEntries(moves.map(({ productId, qty }) => [productId, qty]))).toEqual(expected);
});

test('only what differs is changed, and nothing before the first list', () => {
  const wanted = consumptionMoves([done('Coloração')], PRICES, START);
  const stored = wanted.map((move) => ({ ...move, createdAt: 1, updatedAt: 1 }));
  const [dye] = stored;
  expect(diffConsumption(wanted, stored, START)).toEqual({ add: [], remove: [] });

  // The dye has the wanted id but another quantity, and the shampoo is missing, so both are in
  // `add`. Of the rest only "gone" is removed: "before" is older than `START`, and "sold" is not a
  // move of consumption.
  const moves = [
    { ...dye!, qty: -2 },
    { ...dye!, id: 'gone' },
    { ...dye!, id: 'before', date: '2027-03-04' },
    { ...dye!, id: 'sold', kind: 'venda' as const },
  ];
  expect(diffConsumption(wanted, moves, START)).toEqual({ add: wanted, remove: ['gone'] });
});
