/*
 * Checks that received, pending and scheduled add up to the forecast, and how it stands beside a
 * goal. The table then takes visits paid in special ways, where the same money could easily be
 * counted twice.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { giftCard } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';

import { moneyRecords } from './dinheiro/testing/moneyRecords';
import { monthForecast } from './monthForecast';

const DONE = { status: 'Realizado', value: 100 } as const;
const PAID = { ...DONE, payment: 'Pago' } as const;

test('what is received, due and booked, beside the goal', () => {
  // The first three are received, pending and scheduled, in this order; the no-show and the visit
  // in April count nowhere.
  const visits = [
    visit(PAID),
    visit({ ...DONE, value: 50 }),
    visit({ value: 80, status: 'Confirmado' }),
    visit({ value: 30, status: 'No-show' }),
    visit({ value: 30, date: '2027-04-01' }),
  ];
  const money = { received: 400, pending: 50, scheduled: 80, forecast: 530 };
  const appointments = { appointments: visits };
  // The sale of the gift card adds 300 to the 100 paid. With 50 and 80 the forecast is 530, so 470
  // is missing from 1000.
  const withGift = moneyRecords({ ...appointments, gifts: [giftCard({ amount: 300 })] });
  expect(monthForecast(withGift, '2027-03', 1000)).toEqual({
    ...money,
    goal: 1000,
    pct: 0.4,
    missing: 470,
  });
  // 400 received passes the goal of 300: the share stops at 1 and nothing is missing.
  expect(monthForecast(withGift, '2027-03', 300)).toMatchObject({ ...money, pct: 1, missing: 0 });
  expect(monthForecast(moneyRecords(appointments), '2027-03')).toMatchObject({
    received: 100,
    pct: 0,
    missing: 0,
  });
});

// The numbers are received and forecast. A deposit of 30 is in at once and the other 70 is
// awaited. Before its day, a visit marked as paid still brings in only its deposit.
test.each<[string, Partial<Appointment>, number, number]>([
  ['by a package', { ...PAID, packageId: 'p' }, 0, 0],
  ['by the club', { ...PAID, clubMemberId: 'm' }, 0, 0],
  ['in part by a gift card', { ...PAID, giftAmount: 30 }, 70, 70],
  ['in part by a gift card, before its day', { value: 100, giftAmount: 30 }, 0, 70],
  ['wholly by a gift card, before its day', { value: 100, giftAmount: 100, payment: 'Pago' }, 0, 0],
  ['in part by a deposit', { ...DONE, deposit: 30, depositStatus: 'pago' }, 30, 100],
  ['in part by a deposit, before its day', { value: 100, deposit: 30, depositStatus: 'pago' }, 30, 100],
  ['before its day', { value: 100, deposit: 30, depositStatus: 'pago', payment: 'Pago' }, 30, 100],
])('money counts once for a visit paid %s', (_how, fields, received, forecast) => {
  expect(monthForecast(moneyRecords({ appointments: [visit(fields)] }), '2027-03')).toMatchObject({
    received,
    forecast,
  });
});
