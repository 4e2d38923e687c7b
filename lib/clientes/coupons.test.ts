/*
 * Holds coupons to fixed answers: a price goes through applyCoupon with the day passed in, so
 * results don't depend on the clock. The price cases come from a JSON file, while refusals and
 * form reading are spelled out here. A form is read by readCoupon and worded by couponText, so one
 * line checks both.
 */
import type { Coupon } from '@/lib/perfil/areaSettings';
import cases from '@/lib/perfil/coupon.cases.json';

import { applyCoupon, couponText, NEW_COUPON, readCoupon, type CouponForm } from './coupons';

const TODAY = '2027-03-08';

test.each(cases)(
  '"$typed" takes $discount off $price: $kind $amount until $until',
  ({ typed, price, discount, ...coupon }) => {
    // A case overrides these defaults through the spread, so it names a code or an end date only
    // where that matters.
    const coupons = [{ code: 'BEMVINDA10', until: null, ...coupon } as Coupon];
    const answer = applyCoupon(price, typed, coupons, TODAY);
    expect('discount' in answer ? answer.discount : null).toBe(discount);
    if ('value' in answer) expect(answer.value + answer.discount).toBeCloseTo(price, 10);
  },
);

test('a refused code says why', () => {
  // Ends the day before TODAY; a coupon still works on its last day.
  const old: Coupon = { code: 'VOLTA', kind: 'value', amount: 10, until: '2027-03-07' };
  expect(applyCoupon(50, 'volta', [old], TODAY)).toEqual({ error: 'Cupom vencido.' });
  expect(applyCoupon(50, 'volte', [old], TODAY)).toEqual({ error: 'Cupom não encontrado.' });
});

test.each<[Partial<CouponForm>, text: string]>([
  [{ amount: '100' }, 'VIP10: 100% de desconto'],
  [{ amount: '12,5', until: '25/12/2020' }, 'VIP10: 12,5% de desconto · até 25/12/2020'],
  [{ amount: '150', kind: 'value' }, 'VIP10: R$ 150,00 de desconto'],
  [{ code: 'a-b', amount: '10' }, 'Código com pelo menos 3 letras/números.'],
  [{ code: 'volta!', amount: '10' }, 'Já existe um cupom com esse código.'],
  [{ amount: '100,5' }, 'Valor do desconto inválido.'],
  [{ amount: '0', kind: 'value' }, 'Valor do desconto inválido.'],
  [{ amount: '10', until: '31/02/2026' }, 'Validade em DD/MM/AAAA.'],
])('%j gives "%s"', (typed, text) => {
  const stored: Coupon[] = [{ code: 'VOLTA', kind: 'percent', amount: 5, until: null }];
  const read = readCoupon({ ...NEW_COUPON, code: 'vip-10', ...typed }, stored);
  // One list for either outcome, so a second error would fail the test too.
  const said =
    'value' in read ? [`${read.value.code}: ${couponText(read.value)}`] : Object.values(read.errors);
  expect(said).toEqual([text]);
});
