import { sum } from '@/lib/format/money';

import { debtorsOf, debtsOf } from './dinheiro/debtsOf';
import { expectedIn } from './dinheiro/expectedIn';
import { incomeOf } from './dinheiro/incomeOf';
import type { MoneyRow } from './dinheiro/records';
import { ONE_MONTH as records } from './dinheiro/testing/oneMonth';
import { worthOf } from './dinheiro/worthOf';

// One month, as all screens tell it: what has one name has one amount.

const month = '2027-03';
const income = incomeOf(records, month);
const debts = debtsOf(records);
const worth = worthOf(records, month);

/** What each record adds, by its id, in the order of the list. */
const told = (...lists: { rows: MoneyRow[] }[]) =>
  Object.fromEntries(lists.flatMap(({ rows }) => rows.map(({ record, amount }) => [record.id, amount])));

test('what came in', () => {
  expect(told(income.services)).toEqual({
    'Ana 03-01': 100,
    'Caio 03-03': 30,
    'Hugo 03-09': 10,
    'Iara 03-10': 25,
    'Kika 03-12': 20,
    'Duda 03-25': 70,
    'Mara 03-28': 20,
    'package of Eva': 300,
    card: 100,
    'Gil in the club': 99,
  });
  expect(told(income.ahead)).toEqual({ 'Nina 03-29': 110 });
  expect(told(income.store, income.other)).toEqual({ 'by card': 60, other: 200, 'line of 45': 45 });
  expect(income.total).toBe(1079 + 110);
});

test('what is owed, and by whom', () => {
  expect(told(debts)).toEqual({
    'Bia 02-20': 55,
    'Bia 03-02': 80,
    'Caio 03-03': 70,
    'Hugo 03-09': 30,
    'package of Fabi': 280,
    'open card': 150,
    'Otto in the club': 99,
    'on credit': 120,
  });
  expect(debts.total).toBe(884);
  const debtors = debtorsOf(debts, records.clients).map(({ name, total }) => `${name} ${total}`);
  expect(debtors.join(', ')).toBe('Fabi 280, Paula 150, Bia 135, Eva 120, Otto 99, Caio 70, Hugo 30');
});

test('what is to come', () => {
  expect(told(expectedIn(records, month))).toEqual({ 'Lia 03-12': 70, 'Mara 03-28': 70, 'Nina 03-29': 110 });
  expect(expectedIn(records, { from: records.today, to: '2027-03-31' }).total).toBe(180);
});

test('what the work was worth', () => {
  expect([worth.services.total, worth.store.total, worth.total]).toEqual([650, 180, 830]);
  expect(worth.services.rows).toHaveLength(7);
});

test('the days of a month add up to it', () => {
  const days = Array.from({ length: 31 }, (_, day) => `${month}-${`${day + 1}`.padStart(2, '0')}`);
  expect(sum(days.map((day) => incomeOf(records, day).total))).toBe(income.total);
  expect(sum(days.map((day) => worthOf(records, day).total))).toBe(worth.total);
});
