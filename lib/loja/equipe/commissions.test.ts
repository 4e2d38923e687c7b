/*
 * Tests `commissions` for one month with two people, one who has visits, sales and a payout, and
 * one who has nothing.
 */
import type { Appointment } from '@/lib/data/records';

import { member, sale } from '../testing/records';

import { commissions } from './commissions';

const appointment = (fields: Partial<Appointment>) =>
  ({ memberId: 'm', status: 'Realizado', date: '2027-03-31', service: 'Barba', ...fields }) as Appointment;

test('a month is what was done and sold in it, by the percentage of each service, rounded once', () => {
  const bia = member({
    pctService: 33,
    servicePct: { Corte: 30 },
    pctProduct: 10,
    payouts: { '2027-03': { amount: 5, at: 1 } },
  });
  const appointments = [
    appointment({ value: 10.05 }),
    appointment({ value: 10.05 }),
    appointment({ value: 10.05 }),
    appointment({ value: 100, service: 'Corte' }),
    appointment({ value: 500, status: 'No-show' }),
    appointment({ value: 500, date: '2027-04-01' }),
    appointment({ value: 500, memberId: 'other' }),
  ];
  const sales = [
    sale({ memberId: 'm', total: 45.5, paid: false }),
    sale({ memberId: 'm', total: 500, canceled: true }),
  ];
  // Being inactive doesn't drop a person from the result: the row is there, with zeros.
  const idle = member({ id: 'idle', active: false });
  // Services are 3 × 10.05 × 33% + 100 × 30% = 39.9495, so 39.95; rounding each visit first would
  // give 39.96. The unpaid sale counts too: 45.5 × 10% = 4.55.
  expect(commissions([bia, idle], appointments, sales, '2027-03')).toEqual([
    {
      member: bia,
      serviceBase: 130.15,
      services: 39.95,
      count: 4,
      productBase: 45.5,
      products: 4.55,
      total: 44.5,
      paid: { amount: 5, at: 1 },
    },
    {
      member: idle,
      serviceBase: 0,
      services: 0,
      count: 0,
      productBase: 0,
      products: 0,
      total: 0,
      paid: null,
    },
  ]);
});
