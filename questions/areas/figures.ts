// Figures of households and businesses, what becomes of a visit that is changed, and when the monthly tax is due.
import type { App } from '../app';
import type { Asking } from '../ask';
import { householdOf, MONTH, services, team, TODAY } from '../household';
import { bill, entry, made, money, paidVisit, sale, service, visit } from '../records';

const COUNT = 120;

/** A visit of 100, and what may be changed of it afterwards. */
const resto = (amount: number, on = '2026-11-10') => ({ id: 'resto', on, amount });
const VISITS: Record<string, Record<string, unknown>> = {
  open: {},
  paid: { payment: 'Pago', parts: [resto(100)] },
  'paid long ago': { payment: 'Pago' },
  'paid, as the bank shows': { payment: 'Pago', parts: [{ ...resto(100), id: 'line' }, resto(0)] },
  '40 paid': { parts: [{ ...resto(40), id: 'line' }] },
  'deposit of 30 paid': { deposit: 30, depositStatus: 'pago' },
  'deposit of 30 and the rest paid': {
    deposit: 30,
    depositStatus: 'pago',
    payment: 'Pago',
    parts: [resto(70)],
  },
  'gift card of 60': { giftCardId: 'g', giftAmount: 60 },
  'gift card of 60, the rest paid': { giftCardId: 'g', giftAmount: 60, payment: 'Pago' },
  'of a package': { packageId: 'p', payment: 'Pago', parts: [] },
  'booked, paid ahead': { status: 'Agendado', payment: 'Pago', parts: [resto(100, '2026-11-01')] },
};
const CHANGES: Record<string, object> = {
  'costs 120': { value: 120 },
  'costs 80': { value: 80 },
  'costs 40': { value: 40 },
  'costs nothing': { value: 0 },
  'is paid': { payment: 'Pago' },
  'is not paid': { payment: 'Pendente' },
  'is cancelled': { status: 'Cancelado' },
  'is missed': { status: 'No-show' },
  'is done': { status: 'Realizado' },
  'costs 80 and is paid': { value: 80, payment: 'Pago' },
};

/** A cut of 90 that Beto is paid for at the till, and whose visit it was. */
const AT_TILL = { 'nobody’s': [], 'the owner’s': [null], 'Beto’s': ['Beto'] };

/** What Beto does at once: he earns 40 %, of a "Progressiva" 30, and "Penteado" has no price in the list. */
const AT_ONCE: [done: string, value: number][] = [
  ['Corte + Escova', 110],
  ['Corte + Progressiva', 250],
  ['Corte + Penteado', 150],
  ['Progressiva + Penteado', 350],
  ['Penteado', 100],
];

/** The days on which the tax was noted, those on which one asks, and a bill that is named like it. */
// prettier-ignore
const DAS: [about: string, paid: string, asked: string, named?: string][] = [
  ['each month', '2026-10-20 2026-11-20 2026-12-18', '2026-11-21 2026-12-21 2027-01-02'],
  ['not in September', '2026-08-20 2026-10-20 2026-11-19 2026-12-18', '2026-10-21 2027-01-02'],
  ['not for a year', '2025-11-20 2026-11-20 2026-12-18', '2026-11-21 2027-01-02'],
  ['a month late', '2026-10-05 2026-11-04 2026-12-05', '2026-12-10 2026-12-21'],
  ['ahead, on the 30th', '2026-10-20 2026-10-30 2026-12-18', '2026-11-21 2026-12-21'],
  ['this month is open', '2026-10-20 2026-11-20', '2026-12-10 2026-12-19 2026-12-22'],
  ['kept as a bill', '2026-11-20', '2026-12-10 2026-12-22', 'DAS MEI'],
  ['old debts are paid off beside it', '2026-11-20', '2026-12-10 2026-12-22', 'Parcelamento DAS'],
];
const MEI = {
  meiEnabled: true,
  dasValue: 86.05,
  dasDay: 20,
  meiLimit: 81_000,
  prolaborePct: 50,
  reservePct: 20,
};

export async function questions({ app, ask, at }: Asking): Promise<void> {
  at(`${TODAY}T10:00`);
  const figures = await figuresOf(app);
  for (let seed = 1; seed <= COUNT; seed += 1) {
    const household = householdOf(seed);
    for (const [name, figure] of Object.entries(figures))
      await ask(name, `household ${seed}`, () => figure(household));
  }

  const { partsOfVisit } = await app('lib/negocio/dinheiro/partsAlong');
  const { visitMoney } = await app('lib/negocio/dinheiro/visitMoney');
  for (const [about, fields] of Object.entries(VISITS))
    for (const [change, changed] of Object.entries(CHANGES))
      await ask('a visit is changed', `${about}; now it ${change}`, () => {
        const before = visit('Ana', 100, '2026-11-10', fields);
        const now = { ...before, ...changed };
        const after = { ...now, ...partsOfVisit(before, now) };
        const { received, due, ahead, lost } = visitMoney(after);
        return { payment: after.payment, received, due, ahead, lost };
      });

  const { commissions } = await app('lib/loja/equipe/commissions');
  for (const [whose, members] of Object.entries(AT_TILL))
    await ask('commission', `a cut paid at the till, ${whose} visit`, () => {
      const items = [{ productId: 'servico:Corte', name: 'Corte', qty: 1, price: 90, cost: 0 }];
      const sold = sale('Ana', 90, '2026-11-10', 'dinheiro', { id: 'cut', items, memberId: 'Beto' });
      const parts = [{ ...resto(90), id: 'venda:cut' }];
      const visits = members.map((memberId) => paidVisit('Ana', 90, '2026-11-10', { parts, memberId }));
      return commissions(team, visits, [sold], MONTH, services)[0].total;
    });

  for (const [done, value] of AT_ONCE)
    await ask('commission', `${done} for ${value}`, () => {
      const visits = [paidVisit('Ana', value, '2026-11-10', { service: done, memberId: 'Beto' })];
      return commissions(team, visits, [], MONTH, [...services, service('Penteado', 0)])[0].total;
    });

  const { projectFlow } = await app('lib/negocio/fluxo/projectFlow');
  const { replyTo } = await app('lib/assistant/replyTo');
  for (const [about, paid, asked, named] of DAS)
    for (const today of asked.split(' '))
      await ask('DAS', `${about}; asked on ${today}`, () => {
        const noted = paid.split(' ').filter((date) => date <= today);
        const records = {
          ...{
            ...householdOf(1),
            today,
            sales: [],
            expenses: [],
            cards: [],
            settings: { ...made, ...MEI, id: 'mei' },
          },
          appointments: [paidVisit('Ana', 50, '2026-10-10')],
          txs: noted.map((date) => entry(date, 'DAS', 86.05, { category: 'DAS MEI', scope: 'negocio' })),
          bills: named
            ? [bill(named, named === 'DAS MEI' ? 86.05 : 52, '2026-12-20', { scope: 'negocio' })]
            : [],
        };
        const { items } = projectFlow({ ...records, start: 1000, horizon: 40 });
        const { answer } = replyTo('quando vence o DAS', {
          ...records,
          appts: records.appointments,
          monthlyGoal: null,
        });
        const toPay = items.map(({ date, amount, label }: any) => `${label} ${money(-amount)} on ${date}`);
        return { says: answer?.a, 'to pay': toPay.join(', ') };
      });
}

type Household = ReturnType<typeof householdOf>;

async function figuresOf(app: App): Promise<Record<string, (household: Household) => unknown>> {
  const { liveEntries } = await app('lib/negocio/dinheiro/liveEntries');
  const { incomeOf } = await app('lib/negocio/dinheiro/incomeOf');
  const { debtsOf } = await app('lib/negocio/dinheiro/debtsOf');
  const { unifiedMonth } = await app('lib/pessoal/unifiedMonth');
  const { cardInvoices, cardUsage } = await app('lib/pessoal/invoices');
  const { accountBalance } = await app('lib/pessoal/balances');
  const { billsToPay } = await app('lib/pessoal/bills');
  const { monthRoom } = await app('lib/life/monthRoom');
  const { projectFlow } = await app('lib/negocio/fluxo/projectFlow');
  const { rangeStats } = await app('lib/negocio/relatorios/rangeStats');
  const { commissions } = await app('lib/loja/equipe/commissions');
  const { stockMap, lowStock } = await app('lib/loja/stock');
  const { lifeOf } = await app('lib/life/lifeOf');
  const { withDefaults } = await app('lib/perfil/defaults');
  const live = (household: Household) => ({ ...household, txs: liveEntries(household.txs, household) });
  const pick = (all: any, names: string) =>
    Object.fromEntries(names.split(' ').map((name) => [name, all[name]]));

  return {
    income(household) {
      const income = incomeOf(live(household), MONTH);
      return { services: income.services.total, store: income.store.total, other: income.other.total };
    },
    owed: (household) =>
      debtsOf(live(household)).rows.map((row: any) => `${row.date} ${row.clientId} ${money(row.amount)}`),
    month: (household) =>
      pick(
        unifiedMonth(live(household), MONTH),
        'bizIncome bizProfit expenses cogs personalIncome personalExpense income expense',
      ),
    report: (household) =>
      pick(
        rangeStats(live(household), `${MONTH}-01`, `${MONTH}-30`),
        'attended revenue noShow storeProfit spentPersonal spentBusiness',
      ),
    invoices({ cards: [card], txs }) {
      const all = cardInvoices(card, txs, TODAY);
      const list = all.map(
        ({ key, total, status, open }: any) => `${key} ${money(total)} ${status}, open ${money(open)}`,
      );
      return { used: cardUsage(card, txs).used, list };
    },
    balances: ({ accounts, txs }) =>
      Object.fromEntries(accounts.map(({ id, opening }) => [id, accountBalance(id, opening, txs)])),
    bills: ({ bills }) => pick(billsToPay(bills, TODAY), 'late ofMonth'),
    'room to spend': (household) => pick(monthRoom(household), 'balance billsLeft goalsNeed free perDay'),
    'cash flow'(household) {
      const { items, min, minDate } = projectFlow({ ...live(household), start: 1000, horizon: 60 });
      const list = items.map(({ date, amount, label }: any) => `${date} ${money(amount)} ${label}`);
      return { lowest: `${money(min)} on ${minDate}`, list };
    },
    commission: ({ appointments, sales }) =>
      Object.fromEntries(
        commissions(team, appointments, sales, MONTH, services).map((one: any) => [
          one.member.name,
          pick(one, 'services products'),
        ]),
      ),
    stock: ({ products, moves }) => ({
      ...Object.fromEntries(stockMap(moves)),
      low: lowStock(products, moves).map(({ name }: any) => name),
    }),
    async 'what matters today'(household) {
      const profile = withDefaults({
        name: 'Studio',
        profession: 'Cabeleireira',
        services,
        monthlyGoal: 4000,
      });
      const { today } = await lifeOf({ ...live(household), profile }, '10:00', async () => {});
      return today.map(({ title, text }: any) => `${title}: ${text}`);
    },
  };
}
