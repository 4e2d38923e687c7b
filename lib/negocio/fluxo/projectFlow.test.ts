/*
 * Checks the cash flow projection on small sets of records: which visits, bills, club fees, card
 * purchases, taxes and sales become dated items, and how these add up to daily balances. Most
 * tests go through a helper that lays the given fields over default money records, then through
 * another that writes an item as one string of date, amount and label. The current day is fixed,
 * so the expected days can be written out in full.
 */
import { visit } from '@/lib/agenda/testing/visit';
import { clubMember } from '@/lib/cobrancas/testing/records';
import type { Appointment } from '@/lib/data/records';
import { addDays } from '@/lib/format/dates';
import { sale } from '@/lib/loja/testing/records';
import { bill, card, entry, purchase } from '@/lib/pessoal/testing/records';

import { moneyRecords } from '../dinheiro/testing/moneyRecords';

import { projectFlow, type CashFlowInput } from './projectFlow';
import { showRate } from './showRate';

const today = '2027-03-08';
/**
 * What a test gives is spread last, so it replaces the empty lists and the start of zero.
 */
const project = (given: Partial<CashFlowInput>) =>
  projectFlow({ ...moneyRecords({ today }), start: 0, bills: [], cards: [], ...given });
const expected = (given: Partial<CashFlowInput>) =>
  project(given).items.map(({ date, amount, label }) => `${date} ${amount} ${label}`);

// A row holds the fields that differ from the default visit and the items they lead to. One visit
// is too little for a rate of attendance, so the rate stays at 1 and booked amounts appear in
// full. Money already received is taken off: 50 less a part of 20 leaves 30.
test.each<[string, Partial<Appointment>, string[]]>([
  ['done long ago', { status: 'Realizado', date: '2026-12-01' }, ['2027-03-08 50 A receber: Corte · Ana']],
  [
    'paid by deposit and card',
    { status: 'Realizado', deposit: 20, depositStatus: 'pago', giftAmount: 30 },
    [],
  ],
  [
    'missed with a fee',
    { status: 'No-show', noShowFee: 30, value: 30 },
    ['2027-03-08 30 A receber: Taxa de falta (Corte) · Ana'],
  ],
  ['missed without one', { status: 'No-show' }, []],
  ['booked', { date: '2027-03-20' }, ['2027-03-20 50 Agendado: Corte']],
  ['booked and paid in advance', { date: '2027-03-20', payment: 'Pago' }, []],
  [
    'booked and paid in part',
    { date: '2027-03-20', parts: [{ id: 'told', on: '2027-03-01', amount: 20 }] },
    ['2027-03-20 30 Agendado: Corte'],
  ],
  ['booked in a package', { date: '2027-03-20', packageId: 'p' }, []],
  ['booked by a member of the club', { date: '2027-03-20', clubMemberId: 'm' }, []],
  ['booked for the day after the last', { date: addDays(today, 91) }, []],
  ['of the example data', { status: 'Realizado', sample: true }, []],
])('a visit %s', (_what, fields, items) => {
  expect(expected({ appointments: [visit(fields)] })).toEqual(items);
});

test('the attendance of the last 90 days weighs what is booked', () => {
  // The default date, 90 days back, is the first day that still counts. The visits are paid, so
  // they shape the rate without adding items of their own.
  const past = (count: number, status: Appointment['status'], date = addDays(today, -90)) =>
    Array.from({ length: count }, () => visit({ status, date, payment: 'Pago' }));
  const visits = [...past(8, 'Realizado'), ...past(2, 'No-show')];
  // Eight of ten came, so the booked 99 counts as 99 × 0.8 = 79.2.
  expect(expected({ appointments: [...visits, visit({ value: 99 })] })).toEqual([
    '2027-03-08 79.2 Agendado: Corte',
  ]);
  // Visits of today are left out of the rate, so five more absences change nothing.
  expect(showRate([...visits, ...past(5, 'No-show', today)], today)).toBe(0.8);
  // Four visits are below the minimum of five, which gives 1 instead of 0.5.
  expect(showRate([...past(2, 'Realizado'), ...past(2, 'No-show')], today)).toBe(1);
});

test('bills come as often as they fall due, late ones today', () => {
  // Days 0, 7, 14 and so on up to 84 lie within the 90 days, which makes 13.
  expect(expected({ bills: [bill({ recurrence: 'semanal', nextDue: today })] })).toHaveLength(13);
  expect(expected({ bills: [bill({ recurrence: 'unica', nextDue: '2027-03-01' })] })).toEqual([
    '2027-03-08 -120 Luz',
  ]);
  // More than 1,300 weeks have passed since 2001, yet the list ends at 120 items.
  expect(expected({ bills: [bill({ recurrence: 'semanal', nextDue: '2001-01-01' })] })).toHaveLength(120);
});

test('the first month of the club falls due on the day of joining, and only once', () => {
  // The first fee was due on March 3 and is late, so it moves to today. March 20 brings no second
  // one, and May 20 lies beyond the 60 days.
  const member = clubMember({ price: 80, planName: 'Mensal', startDate: '2027-03-03', billDay: 20 });
  expect(expected({ club: [member], horizon: 60 })).toEqual([
    '2027-03-08 80 Mensalidade em atraso (Mensal)',
    '2027-04-20 80 Mensalidade: Mensal',
  ]);
  // Who was deleted has left the club.
  expect(expected({ club: [{ ...member, clientId: 'gone' }], horizon: 60 })).toEqual([]);
});

test('purchases on a card go out with the invoice', () => {
  // The open expense is late and moves to today; without a description it is called "Despesa".
  const txs = [purchase('2027-03-06', 70), entry({ paid: false, date: '2027-03-01', description: '' })];
  expect(expected({ txs, cards: [card()] })).toEqual([
    '2027-03-08 -100 Despesa',
    '2027-04-05 -70 Fatura Azul',
  ]);
  expect(expected({ txs, cards: [card({ archived: true })] })).toHaveLength(1);
});

test('the tax of this month is expected until it is entered', () => {
  // Day 31 is asked for, but the tax is expected on the 28th, even in months that have 31 days.
  const settings = { id: 'set', meiEnabled: true, dasValue: 80, dasDay: 31 } as CashFlowInput['settings'];
  const days = ['2027-03-28 -80 DAS MEI', '2027-04-28 -80 DAS MEI', '2027-05-28 -80 DAS MEI'];
  expect(expected({ settings })).toEqual(days);
  expect(expected({ settings, txs: [entry({ category: 'DAS MEI' })] })).toEqual(days.slice(1));
  // A bill with the name of the tax takes its place, so the tax is not counted twice. The first 15
  // characters hold just the date and the amount.
  const bills = [bill({ name: 'DAS MEI', nextDue: '2027-03-20' })];
  expect(expected({ settings, bills }).map((item) => item.slice(0, 15))).toEqual([
    '2027-03-20 -120',
    '2027-04-20 -120',
    '2027-05-20 -120',
  ]);
});

test('balances follow the days, and the lowest is named', () => {
  const due = (amount: number, type: 'despesa' | 'receita' = 'despesa', date = today) =>
    entry({ amount, type, date, paid: false });
  // The entries are out of order on purpose: the items must come back by day, and within a day
  // from the largest income to the largest expense.
  const txs = [due(80), due(10), due(50, 'receita'), due(110), due(300, 'receita', '2027-03-10')];
  // Today ends at 100 + 50 - 10 - 80 - 110 = -50, and the 300 two days later lift the balance to
  // 250. A horizon of 30 days gives 31 points, as today is one of them, and a single window.
  const flow = project({ start: 100, horizon: 30, txs });
  expect(flow.items.map(({ amount }) => amount)).toEqual([50, -10, -80, -110, 300]);
  expect(flow.points).toHaveLength(31);
  expect(flow).toMatchObject({ firstNegative: today, min: -50, minDate: today });
  expect(flow.windows).toEqual([{ days: 30, inflow: 350, outflow: 200, net: 150, balance: 250 }]);
  // Of the three unpaid sales, one has no client and one was canceled, so a single item remains.
  expect(
    project({
      sales: [
        sale({ total: 9, paid: false, clientId: 'ana' }),
        sale({ total: 9, paid: false }),
        sale({ total: 9, paid: false, clientId: 'ana', canceled: true }),
      ],
    }),
  ).toMatchObject({ min: 0, minDate: today, firstNegative: null, items: [{ label: 'Venda fiado' }] });
});
