import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { dayIn, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { accountBalance, totalBalance } from '@/lib/pessoal/balances';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf } from '@/lib/pessoal/entries';
import { goalPlan, goalSaved } from '@/lib/pessoal/goals';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinGoal } from '@/lib/pessoal/records';

import type { LifeInput, LifeNumbers } from './records';

const known = new WeakMap<LifeInput, LifeNumbers>();

/** The figures of the month. An input never changes, so they are made once for all that is told from them. */
export function lifeNumbers(input: LifeInput): LifeNumbers {
  const numbers = known.get(input) ?? workOut(input);
  known.set(input, numbers);
  return numbers;
}

function workOut({ today, accounts, txs, bills, goals }: LifeInput): LifeNumbers {
  const month = monthOf(today);
  const lastDay = dayIn(month, 31);
  const cur = monthSummary(txs, month, 'pessoal');
  const before = [1, 2, 3]
    .map((ago) => monthSummary(txs, shiftMonth(month, -ago), 'pessoal'))
    .filter(({ income, expense }) => income > 0 || expense > 0);
  const usual = before.length > 0 ? before : [cur];
  const avgExpense = mean(usual.map(({ expense }) => expense));

  const savings = accounts.filter(
    ({ archived, kind }) => !archived && (kind === 'poupanca' || kind === 'investimento'),
  );
  const reserve = sum([
    ...savings.map(({ id, opening }) => accountBalance(id, opening, txs)),
    ...goals.filter(isForEmergencies).map(goalSaved),
  ]);

  const active = bills.filter((bill) => bill.active);
  const restOfMonth = active.filter(({ nextDue }) => nextDue <= lastDay);
  const billsLeft = sum(restOfMonth.map(amountOf));
  const goalsNeed = sum(goals.map((goal) => needOf(goal, today, month)));
  const balance = totalBalance(accounts, txs);
  const free = sum([balance, -billsLeft]);
  const room = Math.max(0, sum([free, -goalsNeed]));
  const daysLeft = daysBetween(today, lastDay) + 1;
  const weeksLeft = Math.ceil(daysLeft / 7);

  return {
    month,
    balance,
    reserve,
    reserveMonths: avgExpense > 0 ? Math.round((reserve / avgExpense) * 10) / 10 : null,
    avgExpense,
    avgIncome: mean(usual.map(({ income }) => income)),
    cur,
    overdue: active.filter(({ nextDue }) => nextDue < today).sort((a, b) => compare(a.nextDue, b.nextDue)),
    restOfMonth,
    billsLeft,
    goalsNeed,
    free,
    perWeek: roundCents(room / weeksLeft),
    perDay: roundCents(room / daysLeft),
    daysLeft,
    weeksLeft,
    savingsRate:
      before[0] && before[0].income > 0 ? (before[0].income - before[0].expense) / before[0].income : null,
  };
}

const mean = (amounts: number[]): number => roundCents(sum(amounts) / amounts.length);

const isForEmergencies = ({ name, done }: FinGoal): boolean => !done && /reserva|emerg/i.test(name);

/** What a goal with a deadline still lacks this month. */
function needOf(goal: FinGoal, today: Day, month: Month): number {
  if (goal.done || !goal.deadline) return 0;
  const saved = goal.deposits.filter(({ date }) => monthOf(date) === month).map(amountOf);
  return Math.max(0, (goalPlan(goal, today).perMonth ?? 0) - sum(saved));
}
