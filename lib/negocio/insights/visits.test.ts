/*
 * Changes a list of visits step by step and compares what visitMonths gives with a plain filter
 * over the same list.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Appointment } from '@/lib/data/records';
import { byDate, withChanges } from '@/lib/data/records/lists';

import { visitMonths } from './visits';

const open = (id: string, date: string) => visit({ id, date, status: 'Realizado' });

test('what is kept of the months follows every change', () => {
  let list = ['2026-12-31', '2027-01-01', '2027-01-31', '2027-03-01'].map((date, n) => open(`${n}`, date));
  const changes: [string, Appointment | null][] = [
    ['2', { ...open('2', '2027-01-31'), payment: 'Pago' }],
    ['4', open('4', '2027-02-01')],
    ['5', open('5', '2027-01-31')], // after all that is kept of its month
    ['5', null],
    ['1', open('1', '2027-03-02')],
    ['2', null], // the last one of its month
  ];
  for (const change of changes) {
    // The months kept from one step are reused in the next, so the order of the changes matters: a
    // stale month would show in the comparison below.
    list = withChanges(list, new Map([change]), byDate);
    const unpaid = list.filter(({ payment }) => payment !== 'Pago');
    expect(visitMonths(list).flatMap((month) => month.unpaid)).toEqual(unpaid);
  }
});
