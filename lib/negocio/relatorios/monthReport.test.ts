/*
 * Checks the figures of one month: what came in and what is owed for a visit in each state, how
 * many visits have each status, and what missed ones lost. The visits are given without a date
 * unless the date matters, so the tests need the default day of `visit` to lie in March 2027.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { giftCard } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';

import type { MoneyRecords } from '../dinheiro/records';
import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { monthReport, noShowLoss } from './monthReport';

/**
 * Without clients to return, as nothing here looks at `atRisk`.
 */
const inMarch = (appointments: Appointment[], sold: Partial<MoneyRecords> = {}) =>
  monthReport([], moneyRecords({ appointments, ...sold }), '2027-03');

const DONE = { status: 'Realizado', value: 100 } as const;

// After the fields come what is received and what is pending. A gift card of 120 on a visit of 100
// leaves 0, not -20. A visit still ahead owes nothing yet, so of 100 only its deposit of 20 shows.
test.each<[string, Partial<Appointment>, number, number]>([
  ['paid', { ...DONE, payment: 'Pago' }, 100, 0],
  ['paid in part by a gift card', { ...DONE, payment: 'Pago', giftAmount: 30 }, 70, 0],
  ['cheaper than what a gift card paid', { ...DONE, payment: 'Pago', giftAmount: 120 }, 0, 0],
  ['of the club', { ...DONE, payment: 'Pago', clubMemberId: 'm' }, 0, 0],
  ['of a package', { ...DONE, payment: 'Pago', packageId: 'p' }, 0, 0],
  ['not paid, with a paid deposit', { ...DONE, deposit: 30, depositStatus: 'pago' }, 30, 70],
  ['ahead, with a paid deposit', { value: 100, deposit: 20, depositStatus: 'pago' }, 20, 0],
  ['ahead and paid', { value: 100, payment: 'Pago' }, 0, 0],
  ['missed', { value: 100, status: 'No-show' }, 0, 0],
  // The deposit is part of the fee: it came in already, and the rest is owed.
  [
    'missed, with a fee',
    { value: 40, status: 'No-show', noShowFee: 40, deposit: 20, depositStatus: 'pago' },
    20,
    20,
  ],
  ['of another month', { ...DONE, payment: 'Pago', date: '2027-04-01' }, 0, 0],
])('a visit %s', (_name, fields, received, pending) => {
  expect(inMarch([visit(fields)])).toMatchObject({ received, pending });
  const gifts = [giftCard({ amount: 12.5 })];
  // A gift card sold adds its 12.5 to whatever the visit brought, also where that is 0.
  expect(inMarch([visit(fields)], { gifts }).received).toBe(received + 12.5);
});

test('counts a month by status, and the share that did not come', () => {
  const visits = (['Realizado', 'Realizado', 'Realizado', 'No-show', 'Confirmado'] as const).map((status) =>
    visit({ status }),
  );
  // One missed out of the four that are over, 1 / (3 + 1). The confirmed visit is still to come
  // and has no part in the rate.
  expect(inMarch(visits)).toMatchObject({
    total: 3,
    scheduled: 1,
    noShows: 1,
    cancelled: 0,
    noShowRate: 0.25,
  });
  // Without visits the rate is 0, where 0 / 0 would give NaN.
  expect(inMarch([]).noShowRate).toBe(0);
});

// The first loses 80 - 30 = 50. The second is counted but loses nothing, since its fee is as high
// as its price. The sample and the visit of April are not even counted.
test('a missed visit loses its price less the deposit; one with a fee nothing', () => {
  const missed = { status: 'No-show', value: 80 } as const;
  const visits = [
    visit({ ...missed, deposit: 30, depositStatus: 'pago' }),
    visit({ ...missed, noShowFee: 80 }),
    visit({ ...missed, sample: true }),
    visit({ ...missed, date: '2027-04-01' }),
  ];
  expect(noShowLoss(visits, '2027-03')).toEqual({ count: 2, lost: 50 });
});
