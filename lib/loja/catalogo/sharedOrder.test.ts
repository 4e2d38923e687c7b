/*
 * Reads an order message back into a tab for the counter. One text, made by the same `orderText`
 * that the catalogue uses, serves all the tests, which alter copies of it or the list of products
 * and compare the tab and the reported price differences.
 */
import { brl } from '@/lib/format/money';
import { orderText, type Order } from '@/lib/publico/catalogo/order';

import { comandaTotal } from '../comandas';
import { product } from '../testing/records';

import { isOrder, otherPrices, sharedOrder } from './sharedOrder';

const cake = product({ id: 'cake', name: 'Bolo de cenoura', price: 45, cost: 15 });
const flour = product({ id: 'flour', name: 'Farinha', unit: 'kg', price: 1200.5 });
const line = ({ id, name, price, unit }: typeof cake, qty: number) =>
  ({ p: { id, name, price, unit }, qty, total: price * qty }) as Order['lines'][number];

const message = orderText({
  shop: 'Doces da Jaci',
  lines: [line(cake, 2), line(flour, 1)],
  brl,
  name: 'Marta',
  mode: 'retirar',
  address: '',
  note: '',
});

test('the message of the catalogue is an order, with its total', () => {
  const order = sharedOrder(message, [cake, flour], []);
  expect(order).toMatchObject({
    label: 'Pedido de Marta',
    items: [
      { productId: 'cake', qty: 2, price: 45, cost: 15 },
      { productId: 'flour', qty: 1, price: 1200.5 },
    ],
  });
  // 2 × 45 + 1 × 1200.5. With no products at all the sum stays the same, because the prices are
  // then taken from the message.
  expect(comandaTotal(order)).toBe(1290.5);
  // Also when a product has another name by now.
  expect(comandaTotal(sharedOrder(message, [], []))).toBe(1290.5);
});

test('who edits the message pays what the shop asks', () => {
  const dear = product({ id: 'dear', name: 'Bolo de cenoura', price: 60 });
  // `\s` also matches a blank that doesn't break. 9,00 for two cakes reads as 4.5 each, which fits
  // neither 45 nor 60, so the first product of that name is taken.
  const edited = message.replace(/R\$\s90,00/, 'R$ 9,00');
  expect(sharedOrder(edited, [cake, dear], []).items[0]).toMatchObject({ productId: 'cake', price: 45 });
  expect(otherPrices(edited, [cake, flour])).toEqual([{ name: cake.name, said: 4.5, price: 45 }]);
  expect(sharedOrder(edited.replace('Bolo de', 'Bolo  de'), [cake], []).items[0]).toMatchObject({
    price: 45,
  });
  // A product the shop lacks has an undefined `price`, which `toEqual` treats as absent.
  expect(otherPrices(edited, [flour])).toEqual([{ name: cake.name, said: 4.5 }]);
  const party = edited.replace('• 2 ×', '• 120 ×');
  expect(sharedOrder(party, [cake], []).items[0]).toMatchObject({ qty: 120, price: 45 });
  // Of two with one name the message means the one at its price.
  expect(sharedOrder(message, [dear, cake], []).items[0]).toMatchObject({ productId: 'cake' });
  expect(otherPrices(message, [dear, cake, flour])).toEqual([]);
  // A line must start with a quantity from 1 up, so no line is left here, although the opening
  // sentence still stands.
  expect(isOrder(message.replace('• 2 ×', '• 0 ×').replace('• 1 ×', '• 0 ×'))).toBe(false);
});

test('a notice of the bank is none', () => {
  expect(isOrder(message)).toBe(true);
  expect(isOrder('Compra aprovada: R$ 89,90 em POSTO BOA VIAGEM')).toBe(false);
});
