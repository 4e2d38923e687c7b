/*
 * Checks the reports of a week and of a day from the same kind of records, and the text that is
 * sent of a week. The week counts what was earned, paid or not, while the day counts what came in
 * and lists apart what is still owed. Records just outside each range, cancelled ones and entries
 * that are no spending are mixed in, to show that they add nothing.
 */
import { visit } from '@/lib/agenda/testing/visit';
import type { Client } from '@/lib/data/records';
import { item, sale } from '@/lib/loja/testing/records';
import { bill, entry } from '@/lib/pessoal/testing/records';

import { moneyRecords } from '../dinheiro/testing/moneyRecords';
import type { Expense } from '../records';

import { daySummary } from './daySummary';
import { weeklyReport } from './weeklyReport';
import { weeklyText } from './weeklyText';
import { yoy } from './yoy';

// A week over the end of a year, from Monday on.
const [WEEK, SUNDAY, NEXT] = ['2026-12-28', '2027-01-03', '2027-01-04'];
const done = (date: string, value: number, fields = {}) =>
  visit({ date, value, status: 'Realizado', payment: 'Pago', ...fields });
/**
 * Only `createdAt` is filled in, which is all that the count of new clients reads.
 */
const client = (createdAt: Date) => ({ createdAt: createdAt.getTime() }) as Client;

test('a week counts what was earned and what was spent, against the week before', () => {
  // The two visits of 100 make up the week before. The 999s must not show up: one visit is a day
  // late, one sale is cancelled. Of the clients, one came half an hour before the week ended and
  // one at the very start of the next.
  const records = moneyRecords({
    appointments: [
      done('2026-12-21', 100),
      done('2026-12-27', 100),
      done(WEEK, 130.1),
      done('2026-12-30', 100, { payment: 'Pendente' }),
      visit({ date: SUNDAY, status: 'No-show' }),
      done(NEXT, 999),
    ],
    sales: [
      sale({ date: '2026-12-30', total: 30.1, paid: false, items: [item({ qty: 2, cost: 5 })] }),
      sale({ date: SUNDAY, total: 999, canceled: true }),
    ],
    txs: [
      entry({ date: WEEK, amount: 40 }),
      entry({ date: WEEK, amount: 1200.5, scope: 'negocio' }),
      entry({ date: WEEK, cardId: 'c' }),
      entry({ date: WEEK, category: 'Metas' }),
      entry({ date: WEEK, type: 'transferencia' }),
      entry({ date: NEXT }),
    ],
    clients: [client(new Date(2027, 0, 3, 23, 30)), client(new Date(2027, 0, 4))],
  });
  const report = weeklyReport(records, WEEK);
  // The unpaid visit and the sale on account count in full: 130.1 + 100 for services, 30.1 for the
  // shop. The goods cost 2 × 5, which leaves a profit of 20.1. Card purchases, `Metas` and
  // transfers are not in what was spent.
  expect(report.cur).toEqual({
    attended: 2,
    services: 230.1,
    noShow: 1,
    sales: 1,
    store: 30.1,
    storeProfit: 20.1,
    revenue: 260.2,
    spentPersonal: 40,
    spentBusiness: 1200.5,
    newClients: 1,
  });
  // Monday and Wednesday are worth the same, 100 + 30.1 on the latter. A later day must be worth
  // more to become the best, so Monday stays.
  expect(report.byDay.map(({ value }) => value)).toEqual([130.1, 0, 130.1, 0, 0, 0, 0]);
  // The growth is from 200 to 260.2, shown in whole percent.
  expect(weeklyText(report, 'Studio', ['Casa em dia', ''])).toBe(
    `📊 Resumo da semana 28/12–03/01 · Studio
Faturamento: R$ 260,20 (+30% vs semana anterior)
Atendimentos: 2 · Vendas na loja: 1 (R$ 30,10)
Faltas: 1
Clientes novos: 1
Gastos: pessoal R$ 40,00 · negócio R$ 1.200,50
Melhor dia: segunda (R$ 130,10)
Casa em dia`,
  );
});

test('a week without records has four lines, and one after such a week is up by all it earned', () => {
  // Missed visits, new clients and the best day get a line only when there are some.
  expect(weeklyText(weeklyReport(moneyRecords(), WEEK))).toBe(
    `📊 Resumo da semana 28/12–03/01
Faturamento: R$ 0,00 (0% vs semana anterior)
Atendimentos: 0 · Vendas na loja: 0 (R$ 0,00)
Gastos: pessoal R$ 0,00 · negócio R$ 0,00`,
  );
  // No percentage can be reckoned from 0, so `yoy` gives null and the report puts 100 in its
  // place.
  expect(weeklyReport(moneyRecords({ appointments: [done(WEEK, 1)] }), WEEK).revenueDelta).toBe(100);
});

test('a day has what was paid and what is owed, and tells of the next', () => {
  const records = moneyRecords({
    appointments: [
      done(SUNDAY, 80),
      done(SUNDAY, 100, { payment: 'Pendente', deposit: 30, depositStatus: 'pago' }),
      visit({ date: NEXT, status: 'Confirmado' }),
      visit({ date: NEXT, status: 'Cancelado' }),
    ],
    sales: [sale({ date: SUNDAY, total: 20 }), sale({ date: SUNDAY, total: 12, paid: false })],
    txs: [entry({ date: SUNDAY, amount: 7 }), entry({ date: SUNDAY, amount: 5, scope: 'negocio' })],
    expenses: [{ date: SUNDAY, value: 30 } as Expense],
  });
  // The first two are due: one is late since November, one falls on the next day. The others are
  // paid automatically, not active, or due a day too late.
  const summary = daySummary(records, SUNDAY, [
    bill({ nextDue: '2026-11-01', amount: 50 }),
    bill({ nextDue: NEXT, amount: 60 }),
    bill({ nextDue: NEXT, autoPay: true }),
    bill({ nextDue: NEXT, active: false }),
    bill({ nextDue: '2027-01-05' }),
  ]);
  // Owed for services is 100 less the deposit of 30; open in the shop is 32 sold less 20 paid.
  // Spent is 7 at home and 5 + 30 in the business, where entries and expenses add up.
  expect(summary).toEqual({
    date: SUNDAY,
    attended: 2,
    // With the deposit of the visit that is still to be paid.
    services: 110,
    pendingServices: 70,
    sales: 2,
    store: 20,
    storeOpen: 12,
    total: 130,
    spent: 42,
    tomorrow: 1,
    billsTomorrow: 2,
    billsAmount: 110,
  });
});

// The change is relative to the second number; against 0 there is none, and callers have to handle
// the null.
test.each([
  [120, 100, 20],
  [90, 100, -10],
  [50, 0, null],
])('%s against %s is a change of %s %%', (now, before, pct) => expect(yoy(now, before)).toBe(pct));
