import { visit } from '@/lib/agenda/testing/visit';
import type { Package } from '@/lib/clientes/pacotes/records';

import { monthStatement } from './monthStatement';
import type { Expense } from './records';

const done = { status: 'Realizado' } as const;
const visits = [
  visit({ id: 'paid', ...done, payment: 'Pago', value: 80, time: '09:00' }),
  visit({ id: 'session', ...done, payment: 'Pago', packageId: 'p', time: '15:00' }),
  visit({ id: 'open', ...done, value: 100, deposit: 30, depositStatus: 'pago', date: '2027-03-31' }),
  visit({ id: 'booked' }),
  visit({ id: 'before', ...done, date: '2027-02-28' }),
];
const sold = (price: number, paid: boolean) =>
  ({ price, paid, createdAt: new Date(2027, 2, 31, 23).getTime() }) as Package;
const spent = (date: string, value: number) => ({ date, value }) as Expense;

test('a month of the services', () => {
  const packages = [sold(300, true), sold(200, false)];
  const expenses = [spent('2027-03-01', 400.1), spent('2027-03-09', 50), spent('2027-04-01', 9)];
  const month = monthStatement('2027-03', visits, packages, expenses, 300);
  expect(month).toMatchObject({ revenue: 410, spent: 450.1, profit: -40.1, toReceive: 70 });
  const ids = Object.values(month.visits).map((list) => list.map(({ id }) => id));
  expect(ids).toEqual([['open', 'session', 'paid'], ['paid'], ['open']]);
  expect(month.expenses.map(({ value }) => value)).toEqual([50, 400.1]);
  expect(month.packages).toHaveLength(2);
});
