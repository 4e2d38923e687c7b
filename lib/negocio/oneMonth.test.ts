import { visit } from '@/lib/agenda/testing/visit';
import { askV2 } from '@/lib/assistant/askV2';
import { bizIn } from '@/lib/assistant/measures';
import { context } from '@/lib/assistant/testing/context';
import { clientFigures } from '@/lib/clientes/clientFigures';
import type { Package } from '@/lib/clientes/pacotes/records';
import { amountDue } from '@/lib/cobrancas/deposit';
import { monthReport, pendingCharges } from '@/lib/cobrancas/monthReport';
import { paidAheadIn } from '@/lib/cobrancas/paidAhead';
import { clubMember, giftCard } from '@/lib/cobrancas/testing/records';
import { brl, sum } from '@/lib/format/money';
import { cashAhead } from '@/lib/life/cashAhead';
import { lifeRecords } from '@/lib/life/testing/lifeRecords';
import { item, sale } from '@/lib/loja/testing/records';
import { monthPay } from '@/lib/pessoal/mei/monthPay';
import { meiRevenue } from '@/lib/pessoal/mei/revenue';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import { DEFAULT_SETTINGS } from '@/lib/pessoal/settings';
import { entry } from '@/lib/pessoal/testing/records';
import { unifiedMonth } from '@/lib/pessoal/unifiedMonth';

import { accountantMonth } from './contador/report';
import { dre } from './fluxo/dre';
import { monthForecast } from './monthForecast';
import { monthStatement } from './monthStatement';
import type { Expense } from './records';
import { receivedByWeek } from './relatorios/monthOverview';
import { rangeStats } from './relatorios/rangeStats';

// One month of a salon with a shop, as many screens tell it: what has one name has one amount.

const month = '2027-03';
const today = '2027-03-25';
const DONE = { status: 'Realizado' } as const;
const PAID = { ...DONE, payment: 'Pago' } as const;
const deposit = (amount: number) => ({ deposit: amount, depositStatus: 'pago' }) as const;
const MISSED = { status: 'No-show' } as const;

const appts = [
  visit({ id: '1', clientId: 'ana', date: '2027-03-01', ...PAID, value: 100, ...deposit(30) }),
  visit({ id: '2', clientId: 'bia', date: '2027-03-02', ...DONE, value: 100, ...deposit(30) }),
  visit({ id: '3', clientId: 'ana', date: '2027-03-03', ...PAID, value: 60, packageId: 'p' }),
  visit({ id: '4', clientId: 'ana', date: '2027-03-04', ...PAID, value: 50, clubMemberId: 'member' }),
  visit({ id: '5', clientId: 'ana', date: '2027-03-05', ...PAID, value: 80, giftAmount: 50 }),
  visit({
    id: '6',
    clientId: 'caio',
    date: '2027-03-06',
    ...MISSED,
    value: 40,
    noShowFee: 40,
    ...deposit(10),
  }),
  visit({
    id: '7',
    clientId: 'davi',
    date: '2027-03-07',
    ...MISSED,
    value: 25,
    noShowFee: 25,
    payment: 'Pago',
  }),
  visit({ id: '8', clientId: 'davi', date: '2027-03-28', status: 'Confirmado', value: 90, ...deposit(20) }),
];
const packages = [{ paid: true, price: 300, createdAt: new Date(2027, 2, 1, 12).getTime() } as Package];
const gifts = [giftCard({ amount: 100 })];
const club = [clubMember({ payments: [{ month, amount: 99, paidAt: '2027-03-20', method: 'pix' }] })];
const sales = [
  sale({ id: '1', total: 60, items: [item({ qty: 2, price: 30 })] }),
  sale({ id: '2', total: 40, method: 'fiado', paid: false, clientId: 'eva' }),
  sale({ id: '3', total: 999, canceled: true }),
];
const business = { scope: 'negocio' } as const;
const txs = [
  entry({ ...business, type: 'receita', amount: 70, matchRef: 'appt:1' }),
  entry({ ...business, type: 'receita', amount: 58, matchRef: 'payout:stone' }),
  entry({ ...business, type: 'receita', amount: 500 }),
  entry({ ...business, amount: 200 }),
  entry({ ...business, amount: 30, cardId: 'c', accountId: null }),
  entry({ ...business, amount: 30, cardId: 'c', category: 'Pagamento de fatura' }),
  entry({ type: 'receita', amount: 1000, category: 'Pró-labore' }),
  entry({ amount: 300, category: 'Mercado' }),
  entry({ amount: 120, category: 'Metas' }),
];
const expenses = [{ date: '2027-03-02', value: 45, category: 'Material' } as Expense];

const extra = paidAheadIn({ packages, gifts, club }, month);
const report = monthReport([], appts, month, extra);
const services = monthStatement(month, appts, packages, expenses, extra);
const forecast = monthForecast(appts, month, 1000, extra);
const result = dre({ month, appts, sales, txs, expenses, packages, gifts, club, trips: [] });
const accountant = accountantMonth({ month, appts, clients: [], sales, txs, expenses }).summary;
const whole = unifiedMonth(month, appts, sales, txs, expenses);
const mei = meiRevenue(2027, appts, sales, txs);
const household = monthSummary(txs, month, 'pessoal');
const days = { from: '2027-03-01', to: '2027-03-31' };
const stats = rangeStats(days.from, days.to, appts, sales, txs, []);
const life = cashAhead(lifeRecords({ today, appointments: appts, sales, club, txs }));
const asked = context({ today, appts, sales, txs, expenses, extra, clients: [] });
const owed = (clients: string[]) =>
  clients.map((id) => clientFigures(appts.filter(({ clientId }) => clientId === id)).pending);
const ofShop = 40;

test.each<[string, number, number[]]>([
  [
    'received for services',
    704,
    [
      report.received,
      services.revenue,
      forecast.received,
      result.services,
      sum(receivedByWeek(appts, month, (day) => paidAheadIn({ packages, gifts, club }, day))),
    ],
  ],
  ['to be received of the month', 110, [report.pending, services.toReceive, forecast.pending]],
  [
    'owed by clients, less what they paid ahead',
    140,
    [
      life.receivable,
      sum([...pendingCharges(appts).map(amountDue), ofShop]),
      sum([...owed(['ana', 'bia', 'caio', 'davi']), ofShop]),
    ],
  ],
  ['sold and paid in the shop', 60, [whole.store, accountant.store, result.store, mei.store]],
  ['other income', 500, [whole.bizOther, accountant.otherIncome, result.other, mei.other]],
  [
    'expenses of the business',
    275,
    [whole.expenses, accountant.expenses, sum([result.fees, result.fixed, result.variable])],
  ],
  [
    'earned as a MEI',
    875,
    [mei.total, accountant.ytd, monthPay(month, whole, DEFAULT_SETTINGS, txs).revenue],
  ],
  ['worth of what was done and sold', 490, [stats.revenue, bizIn(asked, days).total]],
  ['income of the household', 1000, [household.income, whole.personalIncome, accountant.personalIn]],
  [
    'expenses of the household',
    300,
    [household.expense, whole.personalExpense, accountant.personalOut, stats.spentPersonal],
  ],
])('%s: R$ %d', (_name, amount, told) => {
  expect(told).toEqual(told.map(() => amount));
});

test.each([
  ['quem me deve?', `${life.receivableCount} clientes devem ${brl(life.receivable)}`],
  ['vou bater a meta?', `já entrou ${brl(forecast.received)} (70%)`],
  ['vou bater a meta?', `total previsto ${brl(forecast.forecast)}`],
  ['qual meu lucro?', `despesas do negócio ${brl(whole.expenses)}`],
])('the assistant says the same: %s', (question, told) => {
  expect(askV2(question, asked)?.a).toContain(told);
});
