/*
 * Runs one set of records through the reports, screens and assistant answers of the program and
 * holds them to amounts that agree with each other. The first tests fix the basic figures: what
 * came in, what is owed, what is to come and what the work was worth. The tables after them
 * compare the other readers with these. A changed fixture therefore moves many expectations at
 * once, and they have to be worked out again together.
 */
import { askV2 } from '@/lib/assistant/askV2';
import { context } from '@/lib/assistant/testing/context';
import { clientFigures } from '@/lib/clientes/clientFigures';
import { planOfMonth } from '@/lib/escola/planOfMonth';
import { reconStatus } from '@/lib/extrato/conciliacao/words/reconStatus';
import { sum } from '@/lib/format/money';
import { dayIn } from '@/lib/format/months';
import { cashAhead } from '@/lib/life/cashAhead';
import { lifeRecords } from '@/lib/life/testing/lifeRecords';
import { monthPay } from '@/lib/pessoal/mei/monthPay';
import { meiRevenue } from '@/lib/pessoal/mei/revenue';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { unifiedMonth } from '@/lib/pessoal/unifiedMonth';

import { accountantMonth } from './contador/report';
import { debtorsOf, debtsOf, owedBy } from './dinheiro/debtsOf';
import { expectedIn } from './dinheiro/expectedIn';
import { incomeOf } from './dinheiro/incomeOf';
import type { MoneyRow } from './dinheiro/records';
import { ONE_MONTH as records } from './dinheiro/testing/oneMonth';
import { worthOf } from './dinheiro/worthOf';
import { dre } from './fluxo/dre';
import { projectFlow } from './fluxo/projectFlow';
import { shownFlow, totalsByKind } from './fluxo/shownFlow';
import { monthForecast } from './monthForecast';
import { monthStatement } from './monthStatement';
import { daySummary } from './relatorios/daySummary';
import { receivedByWeek } from './relatorios/monthOverview';
import { monthReport, noShowLoss } from './relatorios/monthReport';
import { weeklyReport } from './relatorios/weeklyReport';

// One month, as all screens tell it: what has one name has one amount.

const month = '2027-03';
/**
 * These three are worked out once and shared by the tests below, which only read them.
 */
const income = incomeOf(records, month);
/**
 * Takes no month, so a debt from February is in it too.
 */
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
  // Services bring 774, the store 60 and other entries 245, which makes 1079. The 110 paid ahead
  // stays a separate term because readers differ: the accountant and the DRE tell 1079, the MEI
  // figures 1189.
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
  // The services of this month alone are owed 709: the 884 without the 55 from February and the
  // 120 on credit in the store. That it equals the 884 of the services with money paid ahead (774
  // + 110) means nothing.
  expect(debts.total).toBe(884);
  expect(owedBy(debts, 'club').total).toBe(99);
  const debtors = debtorsOf(debts, records.clients).map(({ name, total }) => `${name} ${total}`);
  // Eight debts make seven debtors, since 55 and 80 belong to the same client. The largest comes
  // first.
  expect(debtors.join(', ')).toBe('Fabi 280, Paula 150, Bia 135, Eva 120, Otto 99, Caio 70, Hugo 30');
});

test('what is to come', () => {
  // The 110 is here although it was paid ahead. The forecast starts from the 774 that leaves it
  // out, so 774 + 709 + 250 = 1733 has it once.
  expect(told(expectedIn(records, month))).toEqual({ 'Lia 03-12': 70, 'Mara 03-28': 70, 'Nina 03-29': 110 });
  // Counted from today, the visit of the 12th drops out and 70 + 110 remain.
  expect(expectedIn(records, { from: records.today, to: '2027-03-31' }).total).toBe(180);
});

test('what the work was worth', () => {
  // Worth goes by the work and the sales, paid or not: the store's 180 is the 60 that came in and
  // the 120 on credit.
  expect([worth.services.total, worth.store.total, worth.total]).toEqual([650, 180, 830]);
  expect(worth.services.rows).toHaveLength(7);
});

test('the days of a month add up to it', () => {
  const days = Array.from({ length: 31 }, (_, day) => dayIn(month, day + 1));
  // A single day is a period just like a month. A record that fell between two days or was counted
  // on both would break the sum.
  expect(sum(days.map((day) => incomeOf(records, day).total))).toBe(income.total);
  expect(sum(days.map((day) => worthOf(records, day).total))).toBe(worth.total);
});

/**
 * Without the store as an area of its own, its money is told with the services: 774 + 60 = 834
 * received and 709 + 120 = 829 pending.
 */
const withoutShop = { ...records, areas: ['servicos', 'pessoal'] as const };
/**
 * Without the personal area, the spending of the services rises from 45 to the 287 that the
 * general report has as expenses.
 */
const withoutHome = { ...records, areas: ['servicos', 'loja'] as const };
/**
 * Empty lists, spread after the records where both are used, so that they win over lists of the
 * same name and only the business is left in the figures.
 */
const household = { accounts: [], bills: [], cards: [], goals: [], mei: false };
/**
 * Its profit is 1079 - 60 - 287 = 732. The DRE reaches the same net with the 287 split into fees
 * of 2, fixed 90 and variable 195.
 */
const accountant = accountantMonth({ ...records, month });
/**
 * 884 + 60 + 245 - 20 - 287 gives the profit of 882. With 1000 in and 300 out at home, the same
 * object also gives the 2189 and 607 of the statement.
 */
const whole = unifiedMonth(records, month);
/**
 * The four kinds of income, 665 + 49 + 297 + 120, must make the inflow of 1131. Thirty days from
 * 25 March end on 24 April.
 */
const flow = projectFlow({ ...records, ...household, start: 0, horizon: 30 });

// Only the fields written in a row are compared, but arrays must match in full. The weeks add up
// to the month: 530 + 154 + 90 = 774.
test.each<[screen: string, told: object, amounts: object]>([
  ['Início, dark card', monthReport([], records, month), { received: 774, pending: 709, total: 7 }],
  ['/tudo and "Hoje"', cashAhead(lifeRecords({ ...records })), { receivable: 884, receivableCount: 7 }],
  ['the client Eva', clientFigures(records, 'Eva'), { paid: 300, pending: 120 }],
  ['the client Duda', clientFigures(records, 'Duda'), { paid: 70, pending: 0 }],
  [
    'Meta do mês',
    monthForecast(records, month, 1000),
    { received: 774, pct: 0.774, forecast: 1733, pending: 709, scheduled: 250, missing: 0 },
  ],
  ['Faltas em março', noShowLoss(records.appointments, month), { count: 3, lost: 60 }],
  ['Financeiro', monthStatement(records, month), { revenue: 774, spent: 45, profit: 729, toReceive: 709 }],
  ['Relatório by week', receivedByWeek(records, month), [530, 154, 0, 90, 0]],
  ['Início without Loja', monthReport([], withoutShop, month), { received: 834, pending: 829 }],
  ['Financeiro without Loja', monthStatement(withoutShop, month), { revenue: 834, toReceive: 829 }],
  ['Financeiro without Minhas finanças', monthStatement(withoutHome, month), { revenue: 774, spent: 287 }],
  ['Relatório by week without Loja', receivedByWeek(withoutShop, month), [590, 154, 0, 90, 0]],
  ['Resumo do dia', daySummary(records, records.today, []), { total: 70, services: 70, store: 0 }],
  ['Relatório semanal', weeklyReport(records, '2027-03-22').cur, { revenue: 240 }],
  [
    'Relatório geral',
    whole,
    { services: 884, store: 60, bizOther: 245, cogs: 20, expenses: 287, bizProfit: 882 },
  ],
  ['Relatório geral, Pessoal', whole, { personalIncome: 1000, personalExpense: 300, personalNet: 700 }],
  ['Pró-labore', monthPay(month, whole, DEFAULT_SETTINGS, records.txs), { revenue: 1189 }],
  [
    'Contador',
    accountant.summary,
    { services: 774, store: 60, otherIncome: 245, revenue: 1079, cogs: 60, expenses: 287, profit: 732 },
  ],
  ['Contador, A receber', accountant.summary, { servicesOpen: 709, storeOpen: 120 }],
  [
    'DRE',
    dre({ ...records, month, trips: [] }),
    { gross: 1079, fees: 2, cogs: 60, fixed: 90, variable: 195, net: 732 },
  ],
  [
    'Fluxo de caixa',
    Object.fromEntries(totalsByKind(flow.items).map(({ kind, total }) => [kind, total])),
    { receber: 665, agendado: 49, clube: 297, fiado: 120 },
  ],
  ['Fluxo de caixa, its figures', shownFlow(flow, 30), { inflow: 1131, to: '2027-04-24' }],
  ['MEI', meiRevenue(records, '2027'), { services: 884, store: 60, other: 245, total: 1189 }],
  ['Extrato', whole, { income: 2189, expense: 607 }],
  ['Extrato, pending', reconStatus(records.txs, month).pendingList, [{ id: 'line of 45' }]],
  ['Escola', planOfMonth(month, 10, { ...records, ...household }).current, { total: 582 }],
])('%s', (_screen, told, amounts) => {
  expect(told).toMatchObject(amounts);
});

test('the rows of the accountant add up to what came in and what is owed', () => {
  // In a row, the area is the second cell, the state the sixth and the amount the seventh. The
  // empty array drops rows of other areas or states.
  const total = (state: string) =>
    sum(
      accountant.rows.flatMap(([, area, , , , is, amount]) =>
        area === 'Serviços' && is === state ? amount : [],
      ),
    );
  expect([total('Pago'), total('A receber')]).toEqual([774, 709]);
});

// Each text is only a part of the answer, so a question can come twice to check two parts. Some
// sums behind them: 245 + 944 is the 1189 with money paid ahead, 287 + 300 is the 587 spent, and
// the 885 of the year is the 830 of March with the 55 from February.
test.each([
  [
    'quem me deve?',
    '7 clientes devem R$ 884,00: Fabi R$ 280,00, Paula R$ 150,00, Bia R$ 135,00, Eva R$ 120,00 e mais 3.',
  ],
  ['quanto a Eva me deve?', 'deve R$ 120,00'],
  ['vou bater a meta?', 'já entrou R$ 774,00 (77%), há R$ 709,00 a receber e R$ 250,00 agendados'],
  ['vou bater a meta?', 'total previsto R$ 1.733,00. Vai bater!'],
  [
    'quanto faturei este mês?',
    'R$ 830,00 neste mês: 7 atendimentos (R$ 650,00) e 2 vendas (R$ 180,00). Outras receitas do negócio: R$ 245,00.',
  ],
  ['quanto recebi este mês?', 'R$ 245,00 em lançamentos neste mês, mais R$ 944,00 do negócio'],
  ['qual meu lucro?', 'Entrou R$ 1.189,00, custo das mercadorias R$ 20,00, despesas do negócio R$ 287,00'],
  ['qual meu lucro?', 'lucro estimado de R$ 882,00'],
  ['quanto gastei no negócio?', 'R$ 287,00 no negócio'],
  ['quanto gastei este mês?', 'R$ 587,00'],
  ['onde eu mais gastei este mês?', 'Mercado lidera com R$ 300,00, depois Material (R$ 195,00)'],
  ['gastei mais que no mês passado?', 'você gastou R$ 587,00'],
  ['gastos pessoais?', 'R$ 300,00 em casa'],
  ['sobrou dinheiro?', 'sobraram R$ 700,00'],
  ['quanto a Duda já pagou?', 'já pagou R$ 70,00'],
  ['quanto tenho de fiado?', '1 cliente deve R$ 120,00 de fiado: Eva'],
  // The deposit of the 28th is in.
  ['quanto vou receber até o fim do mês?', 'R$ 180,00 neste mês; já entraram R$ 1.079,00'],
  ['quanto faturei em 2027?', 'R$ 885,00 em 2027'],
  ['quantos atendimentos fiz este mês?', '7 atendimentos neste mês (R$ 650,00)'],
])('%s %s', (question, told) => {
  // The assistant reads the visits as appts, so they are handed over under that name too.
  const asked = context({ ...records, appts: records.appointments, areas: ['servicos', 'loja', 'pessoal'] });
  // Without an answer this is undefined, which fails the test as well.
  expect(askV2(question, asked)?.a).toContain(told);
});
