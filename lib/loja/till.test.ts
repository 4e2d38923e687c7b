/*
 * Takes a till through parking, taking up, clearing, selling and reloading. Earlier tills are
 * compared again after later steps, so a step must leave the till it was given unchanged.
 */
import { item } from './testing/records';
import {
  emptied,
  lessOf,
  parked,
  picked,
  readTill,
  restored,
  saleOf,
  takenUp,
  tillEntries,
  waitingTabs,
  type Cart,
  type Till,
} from './till';

/**
 * Lays fields over the cart of an empty till, or of the one given. That one keeps its tabs and the
 * `comandaId` of its cart, so the cart stays the same tab.
 */
const open = (cart: Partial<Cart> = {}, { comandas, cart: rest }: Till = readTill(() => null)): Till => ({
  comandas,
  cart: { ...rest, ...cart },
});
/**
 * Goes through the stored texts, as a restart of the app does.
 */
const reloaded = (till: Till): Till => {
  const entries = tillEntries(till);
  return readTill((key) => entries[key] ?? null);
};
/**
 * Leaves out the tab that is in the cart.
 */
const labels = (till: Till) => waitingTabs(till).map(({ label }) => label);

const soap = item({ productId: 'soap', qty: 2 });
const comb = item({ productId: 'comb' });

test('a parked tab lives until it is sold or cleared, also in the cart and over a reload', () => {
  // The inner one is parked first and without a name, so it becomes "Comanda 1". The outer one
  // comes before it, its name trimmed.
  const two = parked(
    open({ items: [comb], name: ' Mesa 4 ' }, parked(open({ items: [soap], discount: '5' }))),
  );
  expect(labels(two)).toEqual(['Mesa 4', 'Comanda 1']);
  const [, first] = two.comandas;

  const taken = reloaded(takenUp(two, first!.id));
  expect(labels(taken)).toEqual(['Mesa 4']);
  expect(taken.cart).toMatchObject({ items: [soap], discount: '5', name: 'Comanda 1' });

  // With its name cleared, the tab falls back to the label it had. It keeps its id and moves to
  // the front when parked again.
  const more = open({ items: [soap, comb], name: '' }, taken);
  expect(labels(parked(more))).toEqual(['Comanda 1', 'Mesa 4']);
  expect(parked(more).comandas[0]).toMatchObject({ id: first!.id, items: [soap, comb] });
  expect(reloaded(more)).toEqual(more);
  // Clearing drops the tab that was in the cart, and only "Mesa 4" is left.
  expect(emptied(more).comandas).toEqual([two.comandas[0]]);
});

test('what was cleared comes back, beside what was begun meanwhile', () => {
  const before = open({ items: [soap], name: 'Ana' });
  // The cart is still empty, so the very same till comes back, which `toBe` checks.
  expect(restored(emptied(before), before)).toBe(before);
  const next = restored(open({ items: [comb] }), before);
  expect([next.cart.items, labels(next)]).toEqual([[comb], ['Ana']]);
});

test('what can not be read is an empty counter', () => {
  expect(readTill(() => '{"items":')).toEqual(readTill(() => null));
});

// Two soaps at 10 and one item at 30 make 50, less 5 is 45. So 20 in cash is refused, while a Pix
// ignores what was received. A client counts only with "fiado" or when linked, which `picked`
// does: with "debito" alone, 'ana' becomes null.
test.each([
  [{ received: '20' }, null],
  [{ received: 'vinte' }, null],
  [{ discount: '10%', method: 'debito' }, null],
  [{ received: '50' }, { discount: 5, received: 50, paid: true }],
  [{ received: '' }, { received: undefined, paid: true }],
  [
    { method: 'pix', received: '20' },
    { received: undefined, paid: false },
  ],
  [
    { method: 'fiado', clientId: 'ana' },
    { clientId: 'ana', paid: false },
  ],
  [
    { method: 'debito', clientId: 'ana' },
    { clientId: null, paid: true },
  ],
  [{ method: 'debito', ...picked('ana') }, { clientId: 'ana' }],
] as [Partial<Cart>, object | null][])(
  'a cart of R$ 45 with %j, its Pix still to come, sells as %j',
  (typed, sale) => {
    const cart = {
      ...open().cart,
      items: [soap, item({ price: 30 })],
      discount: '5',
      method: 'dinheiro' as const,
    };
    // The false matters to a Pix only; the other methods decide by themselves whether they are
    // paid.
    const request = saleOf({ ...cart, ...typed }, false);
    if (sale) expect(request).toMatchObject(sale);
    else expect(request).toHaveProperty('refused');
  },
);

test('with its last piece a cart is over, and the next customer begins anew', () => {
  const typed = { discount: '5', clientId: 'ana', linksClient: true, name: 'Ana' };
  const plain = open({ items: [comb, soap], ...typed });
  const one = lessOf(plain, 'comb');
  expect(one.cart).toMatchObject({ items: [soap], ...typed });
  // Two soaps take two steps. Only the last one empties the cart, so `round` goes up once, as with
  // a single clearing.
  expect(lessOf(lessOf(one, 'soap'), 'soap')).toEqual(emptied(plain));

  const tab = parked(open({ items: [comb], ...typed }));
  const { id } = tab.comandas[0]!;
  // A tab is parked again instead of dropped, even with no items, because the cart has a
  // `comandaId`. The new cart has no client.
  const over = lessOf(takenUp(tab, id), 'comb');
  expect([labels(over), over.cart.items, over.cart.clientId]).toEqual([['Ana'], [], '']);
  // It can be looked at without anything on it, and makes room for another.
  const two = parked(open({ items: [soap] }, over));
  // Taking up the second tab first parks the empty one again, so "Ana" is still waiting.
  expect(labels(takenUp(takenUp(two, id), two.comandas[0]!.id))).toEqual(['Ana']);
});
