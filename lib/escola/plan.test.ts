/*
 * Follows a month's plan from its records to the Portuguese sentences made from it. The `plan`
 * helper runs `planOfMonth` for March 2027 without mocks, so a change in the sums underneath shows
 * up here as well. What comes back is compared by a few of its fields, or handed to
 * `planHeadline`, `planBody` and `monthCloseCopy` with `brl` as the formatter. `simulate` is also
 * called directly with fixed rates, and its result feeds the savings text.
 */
import { brl } from '@/lib/format/money';
import { moneyRecords } from '@/lib/negocio/dinheiro/testing/moneyRecords';
import type { FinAccount } from '@/lib/pessoal/records';
import { bill, card, deposits, entry, goal, purchase } from '@/lib/pessoal/testing/records';

import { monthCloseCopy, monthLabel } from './monthClose';
import { planOfMonth, type PlanRecords } from './planOfMonth';
import { planBody, planHeadline } from './planText';
import { simulate } from './simulate';

const income = (date: string, amount: number) => entry({ date, amount, type: 'receita' });
const account = (fields: Partial<FinAccount>): FinAccount => ({
  id: 'x',
  createdAt: 0,
  updatedAt: 0,
  name: 'Banco',
  kind: 'corrente',
  opening: 0,
  archived: false,
  ...fields,
});

/**
 * `records` is spread last, so a test may replace any default, `today` included. A given `txs`
 * stands in for the whole list and is not added to it.
 */
const plan = (records: Partial<PlanRecords>, pct = 10) =>
  planOfMonth('2027-03', pct, {
    ...moneyRecords({ today: '2027-03-20' }),
    accounts: [],
    cards: [],
    bills: [],
    goals: [],
    mei: false,
    ...records,
  });

test('what the household took out of the business counts once', () => {
  const txs = [
    income('2027-03-01', 2200),
    entry({ amount: 2500 }),
    entry({ type: 'receita', amount: 800, category: 'Pró-labore' }),
    entry({ type: 'receita', amount: 1200, scope: 'negocio' }),
  ];
  // The 800 moves from the business to the household: 2200 + 800 - 2500 = 500 is personal, 1200 -
  // 800 = 400 stays in the business, and 500 + 400 = 900. Without the subtraction the total would
  // be 1700.
  expect(plan({ txs }).current).toMatchObject({
    personalNet: 500,
    prolaboreIn: 800,
    bizLeft: 400,
    total: 900,
  });
});

test('what it took out of a business whose money is not kept here is its income', () => {
  // No entry has the scope `negocio`, so there is no business money to take the 3500 from. It
  // counts as plain income: 3500 - 1754.49 = 1745.51, with `prolaboreIn` at 0.
  const txs = [entry({ type: 'receita', amount: 3500, category: 'Pró-labore' }), entry({ amount: 1754.49 })];
  expect(plan({ txs })).toMatchObject({
    current: { prolaboreIn: 0, bizLeft: 0, total: 1745.51 },
    plan: { leftover: 1745.51 },
  });
});

/**
 * Income without expenses, so the amount of a month is also its leftover.
 */
const earned = (...months: [month: string, amount: number][]) =>
  months.map(([month, amount]) => income(`${month}-02`, amount));

// `before` runs backwards from February. 500 and 600 are close enough to count as steady, so the
// base is this month's 2000; 500 and 700 are not, and the base becomes their mean, 600. One
// earlier month proves no change. A MEI is irregular in any case, but without earlier months there
// is no mean, and the base falls back to 2000.
test.each([
  ['steady', false, [500, 600], 2000, false],
  ['changing', false, [500, 700], 600, true],
  ['of a single month', false, [500], 2000, false],
  ['of a MEI', true, [1500], 1500, true],
  ['of a MEI without earlier months', true, [], 2000, true],
])('an income %s', (_name, mei, before, base, irregular) => {
  // `2 - i` turns the index into a month, 02 and then 01, so `before` can hold two amounts at
  // most.
  const txs = earned(['2027-03', 2000], ...before.map((x, i) => [`2027-0${2 - i}`, x] as [string, number]));
  expect(plan({ txs, mei }).plan).toMatchObject({ base, irregular, leftover: 2000 });
});

/**
 * Leaves 700, of which 10% is the `monthly` of 70. The mean expense over three months is 300 / 3 =
 * 100, and the expected reserve target is three times that, 300.
 */
const spent = [income('2027-03-01', 1000), entry({ amount: 300, category: 'Mercado' })];
// The rows follow the order of the situations: nothing left, debt, reserve still to be filled, and
// what comes next. An investment below zero is neither debt nor a negative reserve. Deposits of
// 100 + 50 fill half of the target of 300, and the goal is found despite its spaces and capitals.
// 10% of 234.56 is 23.456, rounded to 23.46.
test.each<[string, Partial<PlanRecords>, object]>([
  ['nothing earned', { txs: [entry()] }, { situation: 'sem_sobra', monthly: 0, topCats: ['Outros'] }],
  ['a bill that is late', { bills: [bill()] }, { situation: 'divida', debt: 0, lateBills: 1 }],
  ['an account below zero', { accounts: [account({ opening: -50 })] }, { situation: 'divida', debt: 50 }],
  [
    'an invoice that is late',
    { cards: [card()], txs: [...spent, purchase('2027-02-10', 80)] },
    { situation: 'divida', debt: 80 },
  ],
  [
    'an investment below zero',
    { accounts: [account({ opening: -50, kind: 'investimento' })] },
    { situation: 'reserva', debt: 0, reserveTarget: 300, reserveNow: 0, monthly: 70 },
  ],
  [
    'half a reserve',
    { goals: [goal({ name: ' reserva de EMERGÊNCIA ', deposits: deposits(100, 50) })] },
    { situation: 'reserva', reserveNow: 150, reservePct: 0.5 },
  ],
  ['a whole reserve', { accounts: [account({ opening: 900, kind: 'poupanca' })] }, { situation: 'proximo' }],
  ['no expenses', { txs: [income('2027-03-01', 234.56)] }, { situation: 'reserva', monthly: 23.46 }],
])('the plan with %s', (_name, records, expected) => {
  // A row that brings its own `txs` replaces `spent`.
  expect(plan({ txs: spent, ...records }).plan).toMatchObject(expected);
});

test('an irregular income with a good month after bad ones is not called a loss', () => {
  const txs = [income('2027-03-01', 500), entry({ date: '2027-02-03', amount: 900 })];
  const good = plan({ txs, mei: true }).plan;
  // February ended at -900 and is the whole mean of the months before, so there is nothing to save
  // although March left 500. The texts must name both facts.
  expect(good).toMatchObject({ situation: 'sem_sobra', leftover: 500 });
  expect(planHeadline(good, brl)).toBe(
    'Este mês sobraram R$ 500,00, mas não sobrou nada na média dos meses anteriores.',
  );
  expect(monthCloseCopy(good, brl, monthLabel('2027-03')).body).toContain(
    'Em março de 2027 sobraram R$ 500,00',
  );
});

test('what a good month of an irregular income is to save is said to be a part of the mean', () => {
  const { plan: good } = plan({ txs: earned(['2027-03', 2000], ['2027-02', 1500]), mei: true });
  // The mean, 1500, is below the leftover of 2000, so the 10% is taken from it: 150, not 200. The
  // sentence has to say so, or the amount would look wrong.
  expect(planBody(good, brl)).toContain('separar 10% da média dos meses anteriores (R$ 150,00) todo mês');
  expect(monthCloseCopy(good, brl, 'março de 2027').body).toContain(
    'Separar 10% da média dos meses anteriores seria cerca de R$ 150,00',
  );
});

test('the plan in words', () => {
  const rates = { selic: 15, cdi: 14.9, tr: 0 };
  const { plan: saving } = plan({ txs: [income('2027-03-01', 100)] });
  expect(planBody(saving, brl, simulate(saving.monthly, rates))).toBe(
    'Se você separar 10% disso (R$ 10,00) todo mês, em 12 meses teria guardado R$ 120,00. Na simulação, com as taxas ' +
      'de hoje, isso ficaria perto de R$ 127,57 no Tesouro Selic, R$ 127,52 num CDB de 100% do CDI e R$ 123,97 na ' +
      'poupança.',
  );
  const { plan: short } = plan({
    txs: [entry({ category: 'Mercado' }), entry({ category: 'Lazer', amount: 40 })],
  });
  // No income, and expenses of 100 and 40: the minus of 140 is written as a positive amount, and
  // the categories come in order of size.
  expect(monthCloseCopy(short, brl, 'março de 2027').body).toBe(
    'Em março de 2027 saiu R$ 140,00 a mais do que entrou. As maiores categorias foram Mercado, Lazer.',
  );
});

// Worked out by hand: each deposit by itself, and the tax on its own gain.
test.each([
  [10, { selic: 15, cdi: 14.9, tr: 0 }, { invested: 120, poupanca: 123.97, tesouro: 127.57, cdb: 127.52 }],
  [10, { selic: 15, cdi: 14.9, tr: 0.1 }, { poupanca: 124.78 }],
  [10, { selic: 8, cdi: 7.9, tr: null }, { poupanca: 123.61, tesouro: 124.08, cdb: 124.03 }],
  // Above 10,000 the Treasury takes 10.80 for custody.
  [900, { selic: 15, cdi: 15, tr: 0 }, { invested: 10_800, tesouro: 11_470.57, cdb: 11_481.37 }],
])('%d a month at %j', (monthly, rates, expected) => {
  // In the last row both rates are 15, so the custody fee alone separates the two results:
  // 11,481.37 - 11,470.57 = 10.80. A `tr` of null still gives a result for the savings account.
  expect(simulate(monthly, rates)).toMatchObject(expected);
});

test('without an amount or a rate there is nothing to simulate', () => {
  expect(simulate(0, { selic: 15, cdi: 15, tr: 0 })).toBeNull();
  // One missing rate, here the CDI, empties the whole simulation and not just its own figure.
  expect(simulate(10, { selic: 15, cdi: null, tr: 0 })).toBeNull();
});

test.each([
  ['on the 3rd, without a record', [], '2027-03-03', 'Este mês ainda não tem registros.', 'não há registros'],
  [
    'with more spent',
    [entry({ amount: 50 })],
    '2027-03-05',
    'Até hoje, saiu R$ 50,00 a mais do que entrou.',
    'saiu R$ 50,00',
  ],
  [
    'in its last week',
    [entry({ amount: 50 })],
    '2027-03-28',
    'Este mês saiu R$ 50,00 a mais do que entrou.',
    'saiu',
  ],
])('a month %s is not judged before its time', (_name, txs, today, headline, closed) => {
  const { plan: early } = plan({ txs, today });
  // On the 5th the headline speaks of "Até hoje", on the 28th of the month as a whole. The closing
  // text names the month and keeps its wording on either day.
  expect(planHeadline(early, brl)).toBe(headline);
  expect(monthCloseCopy(early, brl, 'março de 2027').body).toContain(`Em março de 2027 ${closed}`);
});
