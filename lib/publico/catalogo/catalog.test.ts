/*
 * Follows an order from the cart to the WhatsApp link, on the demo catalogue. Quantities are set
 * by product id, the cart is matched with the products to give priced lines, and these become the
 * text that the link carries. The grouping by category and the catalogue's own link are tested
 * apart from that path.
 */
import { brl } from '@/lib/format/money';

import { cartLines, cartTotal, groupByCategory, setQty } from './cart';
import { DEMO_CATALOG } from './demo';
import { catalogLink, orderText, waOrderLink, type Order } from './order';

const { products } = DEMO_CATALOG;
const [first, , soldOut] = products as [(typeof products)[0], (typeof products)[0], (typeof products)[0]];

test.each([
  [100, { a: 1, b: 99 }],
  [2.7, { a: 1, b: 2 }],
  [0, { a: 1 }],
  [-1, { a: 1 }],
  [NaN, { a: 1 }],
])('a quantity of %s', (quantity, cart) => {
  // 100 is capped at 99 and 2.7 rounded down. NaN passes through both limits unchanged, but is
  // falsy like 0, so the product leaves the cart.
  expect(setQty({ a: 1, b: 5 }, 'b', quantity)).toEqual(cart);
});

test('only what the shop has now is ordered', () => {
  const lines = cartLines({ d5: 1, d1: 2, [soldOut.id]: 1, gone: 3 }, products);
  // Lines follow the order of the products, not of the cart, and an id without a product is
  // skipped.
  expect(lines.map(({ p, qty, total }) => [p.id, qty, total])).toEqual([
    ['d1', 2, 24],
    ['d5', 1, 85],
  ]);
  expect(cartTotal(lines)).toBe(109);
  // Added as plain floats, three times 0.1 gives 0.30000000000000004.
  expect(cartTotal(Array(3).fill({ p: first, qty: 1, total: 0.1 }))).toBe(0.3);
});

test('categories are the same but for blanks', () => {
  const of = (id: string, category: string | null) => ({ ...first, id, category });
  // Blank and null share the fallback name; case still separates "Doces" from "doces".
  const groups = groupByCategory([
    of('1', ' '),
    of('2', 'Doces'),
    of('3', null),
    of('4', ' Doces '),
    of('5', 'doces'),
  ]);
  expect(groups.map(([category, all]) => [category, all.map(({ id }) => id)])).toEqual([
    ['Produtos', ['1', '3']],
    ['Doces', ['2', '4']],
    ['doces', ['5']],
  ]);
});

const order: Order = {
  shop: 'Doces da Bia',
  lines: cartLines({ d1: 2, d5: 1 }, products),
  brl,
  name: '',
  mode: 'retirar',
  address: '',
  note: ' ',
};

test('an order as the shop reads it', () => {
  expect(orderText(order).split('\n')).toEqual([
    'Olá, Doces da Bia! Quero fazer este pedido pelo catálogo:',
    '• 2 × Bolo de pote de chocolate — R$ 24,00',
    '• 1 × Cento de salgados (cento) — R$ 85,00',
    'Total: R$ 109,00',
    'Vou retirar',
  ]);
});

test.each<[Partial<Order>, string]>([
  [{ name: ` ${'n'.repeat(50)}` }, `! Aqui é ${'n'.repeat(40)}. Quero`],
  [{ mode: 'entregar', address: '  ' }, '\nEntrega (combinar endereço)'],
  [{ mode: 'entregar', address: ' Rua A, 1 ', note: 'Sem açúcar' }, '\nEntrega: Rua A, 1\nObs.: Sem açúcar'],
])('an order with %j', (typed, part) => {
  // The name is trimmed before it is cut to 40, or the leading space would take one of the places.
  expect(orderText({ ...order, ...typed })).toContain(part);
});

test('a text cut inside an emoji still makes a link', () => {
  // The emoji takes two UTF-16 units, so a cut at 40 keeps only its first half.
  // `encodeURIComponent` throws on such a half.
  const text = orderText({ ...order, name: `${'n'.repeat(39)}🎂` });
  expect(waOrderLink('71999990000', text)).toContain('%0ATotal%3A%20R%24%20109%2C00%0AVou%20retirar');
});

test.each([
  ['(71) 99999-0000', '5571999990000'],
  ['5571999990000', '5571999990000'],
  ['(55) 99999-0000', '5555999990000'],
  ['(55) 3222-0000', '555532220000'],
  ['+351 912 345 678', '351912345678'],
  ['999990000', '999990000'],
])('an order to %s goes to %s', (phone, number) => {
  // A leading 55 can be the country or an area code: with 13 digits it stays as it is, with 10 or
  // 11 another 55 goes in front.
  expect(waOrderLink(phone, 'Oi')).toMatch(new RegExp(`/send\\?phone=${number}&text=Oi$`));
});

test('one slash at the end of the base is taken off', () => {
  expect(catalogLink('https://a.b//', 'bia')).toBe('https://a.b//catalogo/bia');
});
