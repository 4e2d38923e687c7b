import { visit } from '@/lib/agenda/testing/visit';
import { monthReport } from '@/lib/cobrancas/monthReport';

import { receivedByWeek, yearBefore } from './monthOverview';

const done = (date: string, value = 10, fields = {}) =>
  visit({ date, value, status: 'Realizado', payment: 'Pago', ...fields });
const nothing = () => 0;

test('a month that is not over is compared with as many days of last year, a past one with all', () => {
  const visits = [done('2026-02-28'), ...['01', '10', '11', '31'].map((day) => done(`2026-03-${day}`))];
  const before = (today: string, extraOn = nothing) => yearBefore(visits, '2027-03', today, extraOn);
  expect(before('2027-03-10')).toMatchObject({ total: 2, received: 20 });
  expect(before('2027-04-10')).toMatchObject({ total: 4, received: 40 });
  // A package that was sold on the 11th.
  const extraOn = (day?: string) => (day === '2026-03-11' ? 300 : 0);
  expect(before('2027-03-10', extraOn).received).toBe(20);
  expect(before('2027-03-11', extraOn).received).toBe(330);
});

test('the last days of a month are its fifth week, and only paid visits count', () => {
  const visits = [
    done('2027-03-07', 1),
    done('2027-03-08', 2),
    { ...done('2027-03-15'), payment: 'Pendente' as const },
    done('2027-03-31', 5),
  ];
  expect(receivedByWeek(visits, '2027-03', nothing)).toEqual([1, 2, 0, 0, 5]);
});

test('the weeks of a month come to what it received', () => {
  const visits = [
    done('2027-02-01', 100),
    done('2027-02-07', 100, { packageId: 'p' }),
    done('2027-02-08', 100, { giftAmount: 40 }),
    done('2027-02-28', 100, { payment: 'Pendente', deposit: 30, depositStatus: 'pago' }),
    done('2027-03-01', 100),
  ];
  const weeks = receivedByWeek(visits, '2027-02', (day) => (day === '2027-02-28' ? 300 : 0));
  expect(weeks).toEqual([100, 60, 0, 330, 0]);
  expect(monthReport([], visits, '2027-02', 300).received).toBe(490);
});
