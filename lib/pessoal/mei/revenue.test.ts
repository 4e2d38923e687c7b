/*
 * Feeds one set of visits, sales, entries and expenses through `unifiedMonth` and `meiRevenue`, so
 * that the figures of a month and of a year can be compared. The shared records mix what counts
 * with what must be left out, so adding one shifts the sums of several tests. The later tests need
 * no records: they give totals straight to `meiLimitStatus` and `prolabore`, at the edges where a
 * level or a cent changes.
 */
import type { Appointment } from '@/lib/data/records';
import { item, sale } from '@/lib/loja/testing/records';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import type { Expense } from '@/lib/negocio/records';

import { entry } from '../testing/records';
import { unifiedMonth } from '../unifiedMonth';

import { prolabore } from './prolabore';
import { meiLimitStatus, meiRevenue } from './revenue';

const visit = (fields: Partial<Appointment>) =>
  ({ date: '2027-03-05', value: 80, payment: 'Pago', status: 'Realizado', ...fields }) as Appointment;
/**
 * For March 2027 only the first counts. The April one joins it in the year's sum, 160, and the
 * last belongs to 2026.
 */
const visits = [
  visit({}),
  visit({ payment: 'Pendente' }),
  visit({ status: 'Cancelado' }),
  visit({ date: '2027-04-01' }),
  visit({ date: '2026-12-31' }),
];
const sales = [
  sale({ total: 50, items: [item({ qty: 3, cost: 5.5 })] }),
  sale({ total: 50, paid: false }),
  sale({ total: 50, canceled: true }),
];
/**
 * The two with a `matchRef` add nothing, since they stand for visits. The loan of 500 raises
 * `bizIn` from 160 to 660 but is no income.
 */
const entries = [
  entry({ type: 'receita', scope: 'negocio', amount: 30 }),
  entry({ type: 'receita', scope: 'negocio', matchRef: 'appt:1' }),
  entry({ type: 'receita', scope: 'negocio', matchRef: 'nota:appt:2' }),
  entry({ type: 'receita', scope: 'negocio', amount: 500, category: 'Empréstimo ou saque no cartão' }),
  entry({ scope: 'negocio', amount: 12 }),
  entry({ type: 'receita', amount: 900 }),
  entry({ amount: 400 }),
];

const records = moneyRecords({
  appointments: visits,
  sales,
  txs: entries,
  expenses: [
    { date: '2027-03-31', value: 8 },
    { date: '2027-02-28', value: 1000 },
  ] as Expense[],
});

test('the month of the whole money', () => {
  expect(unifiedMonth(records, '2027-03')).toEqual({
    services: 80,
    store: 50,
    cogs: 16.5,
    bizOther: 30,
    expenses: 20,
    bizIncome: 160,
    bizIn: 660,
    bizOut: 36.5,
    bizProfit: 123.5,
    personalIncome: 900,
    personalExpense: 400,
    personalNet: 500,
    income: 1560,
    expense: 436.5,
  });
});

test('the revenue of a year is what the business was paid, each real once', () => {
  expect(meiRevenue(records, '2027')).toEqual({
    services: 160,
    store: 50,
    other: 30,
    total: 240,
  });
});

test('without Loja a Pix code was for a service; a shampoo is commerce all the same', () => {
  const pix = sale({ total: 70, items: [item({ productId: '' })] });
  const sold = { ...records, sales: [...sales, pix] };
  expect(meiRevenue(sold, '2027')).toMatchObject({ services: 160, store: 120 });
  expect(meiRevenue({ ...sold, areas: ['servicos'] }, '2027')).toMatchObject({ services: 230, store: 50 });
});

// The levels compare strictly: 81,000 is still within the limit, and 97,200, which is 1.2 ×
// 81,000, is still "excedido". In June seven months share what is left: 41,000 / 7 = 5,857.14.
test.each([
  ['just below half the limit in the middle of the year', 40_000, '2027-06-30', 'ok', 5857.14],
  ['at a pace that passes the limit', 41_000, '2027-06-30', 'atencao', 5714.29],
  ['at 80 %, with the year almost over', 64_800, '2027-12-31', 'atencao', 16_200],
  ['at the limit', 81_000, '2027-12-31', 'atencao', 0],
  ['a cent above it', 81_000.01, '2027-12-31', 'excedido', 0],
  ['20 % above it', 97_200, '2027-12-31', 'excedido', 0],
  ['a cent more than that', 97_200.01, '2027-12-31', 'desenquadrado', 0],
])('a MEI %s', (_name, total, today, level, monthlyRoom) => {
  expect(meiLimitStatus(total, 81_000, today)).toMatchObject({ level, monthlyRoom });
});

// 29 February is day 60 of 366, so 1,000 / 60 × 366 = 6,100.
test('the projection knows leap years', () => {
  expect(meiLimitStatus(1000, 81_000, '2028-02-29')).toMatchObject({
    projection: 6100,
    pct: 1.2,
    left: 80_000,
  });
});

// 1,400 on the first day would project to 511,000, hence no projection in January; 88,000 warns by
// its 80 % alone.
test('a good first day of the year warns of nothing, most of the limit used up does', () => {
  expect(meiLimitStatus(1400, 110_000, '2027-01-01')).toMatchObject({ projection: null, level: 'ok' });
  expect(meiLimitStatus(88_000, 110_000, '2027-01-20')).toMatchObject({ level: 'atencao' });
});

// Half of 1,000.01 rounds up to 500.01 and a fifth down to 200, so what is reinvested takes the
// remainder, 300.
test.each([
  ['a profit', 1086.06, { profit: 1000.01, prolabore: 500.01, reserve: 200, reinvest: 300 }],
  ['a loss', -413.95, { profit: -500, prolabore: 0, reserve: 0, reinvest: 0 }],
])('%s is shared out to the last cent', (_name, gross, split) => {
  expect(prolabore(gross, 0, 86.05, 50, 20)).toEqual(split);
});
