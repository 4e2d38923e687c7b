/*
 * Checks the price per session, the percentage saved and the choice of the single price.
 */
import { packageDeal, unitPrice } from './packageDeal';

const offer = { name: '10 sessões de DRENAGEM e corte', sessions: 10, price: 450, note: '' };

// 450 / 10 gives 45 each; beside 60 that saves 1 - 45/60, or 25 percent. An equal or absent price
// saves 0.
test.each([
  [60, { each: 45, save: 25 }],
  [45, { each: 45, save: 0 }],
  [undefined, { each: 45, save: 0 }],
])('beside a single price of %s', (unit, deal) => expect(packageDeal(offer, unit)).toEqual(deal));

// Drenagem at 0 is skipped, and Corte comes before the second one.
test('the first service with a price whose name is in that of the package gives the single price', () => {
  const service = (name: string, price: number) => ({ id: name, name, price, duration: 60 });
  const services = [service('Drenagem', 0), service('Corte', 70), service('drenagem', 60)];
  expect(unitPrice(offer, services)).toBe(70);
  expect(unitPrice({ ...offer, name: 'Mensal' }, services)).toBeUndefined();
});
