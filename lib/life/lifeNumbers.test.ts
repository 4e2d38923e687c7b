/*
 * Checks the month's figures by changing one thing at a time in a default input, where 25 April
 * 2027 is today and a single account holds 300. Each row names only the figures its change should
 * move. The rows go from days and bills through cards, savings and goals to the reserve and the
 * averages of earlier months.
 */
import { bill, card, deposits, entry, goal, purchase } from '@/lib/pessoal/testing/records';

import { lifeNumbers } from './lifeNumbers';
import { account, lifeInput } from './testing/input';

/**
 * Without an account the entry counts in the month's summary but does not change a balance, so
 * averages can be tested while free stays at 300.
 */
const spent = (date: string, amount: number) => entry({ date, amount, accountId: null });
const earned = (date: string, amount: number) => entry({ date, amount, accountId: null, type: 'receita' });

// The weekly bill counts 50 once for the missed 13th and 20th together and 50 for the 27th. The
// next bills are the 10 due again on 8 May and the invoice of 160 on 5 May; the bill of 11 May is
// past the window. The reserve is 300 + 20 + 30.50, without the archived account and the travel
// goal. Goals that need 400 of 300 free leave 0 per week, not a negative sum. February and January
// average (150 + 50) / 2 = 100, March is skipped, and the rate is February's 50 of 200.
test.each([
  ['six days, which are one week', {}, { free: 300, daysLeft: 6, weeksLeft: 1, perWeek: 300, perDay: 50 }],
  ['the last day', { today: '2027-04-30' }, { daysLeft: 1, weeksLeft: 1, perWeek: 300, perDay: 300 }],
  [
    'bills of this month, the late ones too',
    {
      bills: [
        bill({ id: '1', nextDue: '2027-04-30', amount: 10 }),
        bill({ id: '2', nextDue: '2027-04-20', amount: 20 }),
        bill({ id: '3', nextDue: '2027-03-20', amount: 30 }),
        bill({ id: '4', nextDue: '2027-05-01' }),
        bill({ id: '5', nextDue: '2027-04-01', active: false }),
      ],
    },
    { billsLeft: 60, free: 240, overdue: [{ id: '3' }, { id: '2' }], restOfMonth: [{}, {}, {}] },
  ],
  [
    'a weekly bill on each of its days, those that were missed together',
    { bills: [bill({ recurrence: 'semanal', nextDue: '2027-04-13', amount: 50 })] },
    { billsLeft: 100, free: 200, restOfMonth: [{}] },
  ],
  [
    'a card whose invoice is due',
    { cards: [card({ closingDay: 20, dueDay: 25 })], txs: [purchase('2027-04-02', 160)] },
    { billsLeft: 160, invoicesLeft: 1, free: 140 },
  ],
  [
    'bills of the first days after it',
    {
      bills: [bill({ id: '1', nextDue: '2027-04-08', amount: 10 }), bill({ id: '2', nextDue: '2027-05-11' })],
      cards: [card({ closingDay: 28, dueDay: 5 })],
      txs: [purchase('2027-04-02', 160)],
    },
    { billsLeft: 10, invoicesLeft: 0, nextBills: { until: '2027-05-10', amount: 170, invoices: 1 } },
  ],
  [
    'savings beside another account',
    {
      accounts: [account(), account({ id: 'b', kind: 'poupanca', opening: 900 })],
      bills: [bill({ nextDue: '2027-04-30' })],
    },
    { perWeek: 1080, perWeekUnsaved: 180 },
  ],
  ['savings alone', { accounts: [account({ kind: 'poupanca' })] }, { perWeek: 300, perWeekUnsaved: null }],
  [
    'goals: those with a deadline, less what they got this month',
    {
      goals: [
        goal({
          deadline: '2027-05-10',
          target: 500,
          deposits: [{ id: '1', date: '2027-04-02', amount: 50 }],
        }),
        goal({ target: 500 }),
        goal({ deadline: '2027-05-10', done: true }),
      ],
    },
    { goalsNeed: 400, free: 300, perWeek: 0, perDay: 0 },
  ],
  [
    'the reserve: savings, and a goal for emergencies that took its money from an account',
    {
      txs: [spent('2027-04-02', 100), entry({ id: '0', amount: 30.5, category: 'Metas', accountId: 'd' })],
      accounts: [
        account({ kind: 'poupanca' }),
        account({ id: 'b', kind: 'investimento', opening: 20 }),
        account({ id: 'c', kind: 'poupanca', archived: true }),
      ],
      goals: [
        goal({ name: 'EMERGÊNCIAS', deposits: deposits(30.5) }),
        goal({ name: 'Viagem', deposits: deposits(9) }),
      ],
    },
    { reserve: 350.5, reserveMonths: 3.5, balance: 320 },
  ],
  [
    'nothing before this month',
    { txs: [spent('2027-04-02', 100), earned('2027-04-02', 400)] },
    { avgExpense: 100, avgIncome: 400, savingsRate: null },
  ],
  [
    'a month without movement, which does not count',
    { txs: [spent('2027-02-02', 150), earned('2027-02-02', 200), spent('2027-01-02', 50)] },
    { avgExpense: 100, avgIncome: 100, savingsRate: 0.25 },
  ],
  ['no account', { accounts: [], bills: [bill()] }, { balance: 0, free: -120, reserveMonths: null }],
])('the month with %s', (_name, fields, figures) => {
  // Figures a row leaves out are not checked, but lists must match in length: the empty objects
  // under restOfMonth count its entries.
  expect(lifeNumbers(lifeInput(fields))).toMatchObject(figures);
});
