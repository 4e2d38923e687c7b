/*
 * Checks the comparison with the year before and the split of a month into weeks. Both are fed
 * with visits and packages on the first and last days of a range, where a wrong limit would show
 * in the sums.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Package } from '@/lib/clientes/pacotes/records';
import type { Appointment } from '@/lib/data/records';

import type { MoneyRecords } from '../dinheiro/records';
import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { receivedByWeek, yearBefore } from './monthOverview';
import { monthReport } from './monthReport';

/**
 * Done and paid unless `fields`, spread last, says otherwise.
 */
const done = (date: string, value = 10, fields = {}) =>
  visit({ date, value, status: 'Realizado', payment: 'Pago', ...fields });
const march = (appointments: Appointment[], sold: Partial<MoneyRecords> = {}) =>
  moneyRecords({ appointments, ...sold });
/**
 * Months of `Date` count from 0, hence the `- 1`. Noon keeps the sale well inside its day.
 */
const soldOn = (year: number, month: number, day: number) =>
  ({ id: 'p', paid: true, price: 300, createdAt: new Date(year, month - 1, day, 12).getTime() }) as Package;

test('a month that is not over is compared with as many days of last year, a past one with all', () => {
  const visits = [done('2026-02-28'), ...['01', '10', '11', '31'].map((day) => done(`2026-03-${day}`))];
  const before = (today: string, packages: Package[] = []) =>
    yearBefore(march(visits, { packages }), '2027-03', today);
  // Up to the 10th there are the visits of the 1st and the 10th; 28 February is outside. From
  // April on, March is over and all four count.
  expect(before('2027-03-10')).toMatchObject({ total: 2, received: 20 });
  expect(before('2027-04-10')).toMatchObject({ total: 4, received: 40 });
  const packages = [soldOn(2026, 3, 11)];
  expect(before('2027-03-10', packages).received).toBe(20);
  // One day more lets in the visit of the 11th and the package sold on it: 30 + 300.
  expect(before('2027-03-11', packages).received).toBe(330);
});

// The 7th still belongs to the first week and the 8th starts the second. The unpaid visit of the
// 15th leaves the third at 0.
test('the last days of a month are its fifth week, and only paid visits count', () => {
  const visits = [
    done('2027-03-07', 1),
    done('2027-03-08', 2),
    { ...done('2027-03-15'), payment: 'Pendente' as const },
    done('2027-03-31', 5),
  ];
  expect(receivedByWeek(march(visits), '2027-03')).toEqual([1, 2, 0, 0, 5]);
});

test('the weeks of a month come to what it received', () => {
  const visits = [
    done('2027-02-01', 100),
    done('2027-02-07', 100, { packageId: 'p' }),
    done('2027-02-08', 100, { giftAmount: 40 }),
    done('2027-02-28', 100, { payment: 'Pendente', deposit: 30, depositStatus: 'pago' }),
    done('2027-03-01', 100),
  ];
  // The package brings in its 300 on the day of its sale; the visit of the 7th that uses one adds
  // nothing.
  const records = march(visits, { packages: [soldOn(2027, 2, 28)] });
  const weeks = receivedByWeek(records, '2027-02');
  // The 8th has 100 less 40 from a gift card, the 28th a deposit of 30 and the package of 300.
  // February 2027 has no 29th, so the fifth week is 0 and the visit of 1 March stays out.
  expect(weeks).toEqual([100, 60, 0, 330, 0]);
  expect(monthReport([], records, '2027-02').received).toBe(490);
});
