import { visit } from '@/lib/agenda/testing/visit';

import { paidByWeek, yearBefore } from './monthOverview';

const done = (date: string, value = 10) => visit({ date, value, status: 'Realizado', payment: 'Pago' });

test('a month that is not over is compared with as many days of last year, a past one with all', () => {
  const visits = [done('2026-02-28'), ...['01', '10', '11', '31'].map((day) => done(`2026-03-${day}`))];
  expect(yearBefore(visits, '2027-03', '2027-03-10')).toMatchObject({ total: 2, received: 20 });
  expect(yearBefore(visits, '2027-03', '2027-04-10')).toMatchObject({ total: 4, received: 40 });
});

test('the last days of a month are its fifth week, and only paid visits count', () => {
  const visits = [
    done('2027-03-07', 1),
    done('2027-03-08', 2),
    { ...done('2027-03-15'), payment: 'Pendente' as const },
    done('2027-03-31', 5),
  ];
  expect(paidByWeek(visits, '2027-03')).toEqual([1, 2, 0, 0, 5]);
});
