/*
 * Checks what follows for a visit's price from a coupon, another service, a typed amount or a
 * no-show fee. The functions take plain records and return fields, so nothing is rendered or
 * saved.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import type { Coupon } from '@/lib/perfil/areaSettings';

import { atPrice, atTyped, feeOffered, feeTakenBack, sameAgain, withFee, withoutFee } from './visitPrice';

const ENDED: Coupon = { code: 'VOLTA10', kind: 'percent', amount: 10, until: '2020-01-01' };
const WITH_COUPON = visit({ value: 90, coupon: 'VOLTA10', discount: 10 });
/**
 * The fee of 40 stands in `value`, while the 90 that the coupon left waits in `priceBeforeFee`.
 */
const CHARGED = visit({ ...WITH_COUPON, status: 'No-show', value: 40, noShowFee: 40, priceBeforeFee: 90 });
const NO_FEE = { noShowFee: null, priceBeforeFee: null };

test('no fee is offered for a missed visit that was paid ahead', () => {
  const rule = { feeType: 'percent', feeValue: 50 } as const;
  const missed = visit({ status: 'No-show', value: 80 });
  // Half of 80 is 40, but a visit already paid keeps its money and is offered 0.
  expect([feeOffered(rule, missed), feeOffered(rule, { ...missed, payment: 'Pago' })]).toEqual([40, 0]);
});

// Rows compare only the named fields. A repeated visit costs 90 + 10 = 100. A deleted coupon keeps
// its old discount of 10, capped at the new price of 8, which leaves 0. Under a fee, 50 less 10%
// goes to `priceBeforeFee`.
test.each<[string, Partial<Appointment>, Partial<Appointment>]>([
  ['the next visit, after one with a coupon', sameAgain(WITH_COUPON), { value: 100, payment: 'Pendente' }],
  ['the next visit, after one with a fee', sameAgain(CHARGED), { value: 100, status: 'Agendado' }],
  ['another service, with the same coupon', atPrice(WITH_COUPON, 50, [ENDED]), { value: 45, discount: 5 }],
  ['another service, the coupon deleted', atPrice(WITH_COUPON, 8, []), { value: 0, discount: 8 }],
  ['another service', atPrice(visit(), 70, [ENDED]), { value: 70 }],
  ['another service under a fee', atPrice(CHARGED, 50, [ENDED]), { priceBeforeFee: 45, discount: 5 }],
  ['a typed price', atTyped(WITH_COUPON, 70), { value: 70, coupon: null, discount: 0 }],
  ['a typed fee', atTyped(CHARGED, 30), { value: 30, noShowFee: 30 }],
  ['no fee after all', atTyped(CHARGED, 0), { value: 90, ...NO_FEE }],
  ['a fee', withFee(WITH_COUPON, 40), { value: 40, noShowFee: 40, priceBeforeFee: 90, payment: 'Pendente' }],
  ['the fee removed', withoutFee(CHARGED), { value: 90, ...NO_FEE }],
  ['"Faltou" taken back', feeTakenBack(CHARGED), { value: 90, ...NO_FEE }],
  [
    '"Faltou" taken back, its fee paid',
    feeTakenBack({ ...CHARGED, payment: 'Pago' }),
    { value: 90, ...NO_FEE, payment: 'Pendente', parts: [expect.objectContaining({ amount: 40 })] },
  ],
])('%s', (_, changes, expected) => expect(changes).toEqual(expect.objectContaining(expected)));
