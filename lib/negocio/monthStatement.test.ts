/*
 * Checks the statement of one month: which visits, packages and expenses belong to it, and that
 * its rows add up to its totals. The fixtures include neighbours from February and April that must
 * stay out.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Package } from '@/lib/clientes/pacotes/records';

import { moneyRecords } from './dinheiro/testing/moneyRecords';
import { dayTotals, monthStatement } from './monthStatement';
import type { Expense } from './records';

const done = { status: 'Realizado' } as const;
const visits = [
  visit({ id: 'paid', ...done, payment: 'Pago', value: 80, time: '09:00' }),
  visit({ id: 'session', ...done, payment: 'Pago', packageId: 'p', time: '15:00' }),
  visit({ id: 'open', ...done, value: 100, deposit: 30, depositStatus: 'pago', date: '2027-03-31' }),
  visit({ id: 'booked' }),
  visit({ id: 'before', ...done, date: '2027-02-28' }),
];
/**
 * Sold late on the last evening, local time: west of Greenwich the UTC day would already be in
 * April.
 */
const sold = (id: string, price: number, paid: boolean) =>
  ({ id, clientId: 'ana', price, paid, createdAt: new Date(2027, 2, 31, 23).getTime() }) as Package;
const spent = (date: string, value: number) => ({ date, value }) as Expense;

test('a month of the services, whose rows add up to its figures', () => {
  const records = moneyRecords({
    appointments: visits,
    packages: [sold('new', 300, true), sold('open package', 200, false)],
    expenses: [spent('2027-03-01', 400.1), spent('2027-03-09', 50), spent('2027-04-01', 9)],
  });
  const month = monthStatement(records, '2027-03');
  // Revenue is 80 + 30 + 300, and 70 + 200 is still to be received.
  expect(month).toMatchObject({ revenue: 410, spent: 450.1, profit: -40.1, toReceive: 270 });
  const told = Object.values(month.rows).map((rows) =>
    rows.map(({ record, amount }) => `${record.id} ${amount}`),
  );
  expect(told).toEqual([
    ['open 30', 'open 70', 'new 300', 'open package 200', 'session 0', 'paid 80'],
    ['open 30', 'new 300', 'paid 80'],
    ['open 70', 'open package 200'],
  ]);
  // The deposit of 30 and the package of 300 share a day.
  expect([...dayTotals(month.rows.Recebido)]).toEqual([
    ['2027-03-31', 330],
    ['2027-03-08', 80],
  ]);
  expect(month.expenses.map(({ value }) => value)).toEqual([50, 400.1]);
  expect(month.packages).toHaveLength(2);
});
