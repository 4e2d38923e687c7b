import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';
import { dayIn, monthOf, shiftMonth, type Month } from '@/lib/format/months';
import { totalBalance } from '@/lib/pessoal/balances';
import { dueUntil } from '@/lib/pessoal/bills';
import { daysBetween } from '@/lib/pessoal/days';
import { amountOf } from '@/lib/pessoal/entries';
import { goalPlan } from '@/lib/pessoal/goals';
import { openInvoices } from '@/lib/pessoal/invoices';
import type { FinGoal } from '@/lib/pessoal/records';
import { isSavings } from '@/lib/pessoal/reserve';

import type { LifeInput, LifeNumbers } from './records';

type Household = { [Key in 'accounts' | 'txs' | 'bills' | 'cards' | 'goals']: Readonly<LifeInput[Key]> };
type MonthRoom = Pick<
  LifeNumbers,
  | 'balance'
  | 'restOfMonth'
  | 'billsLeft'
  | 'invoicesLeft'
  | 'nextBills'
  | 'goalsNeed'
  | 'free'
  | 'perWeek'
  | 'perWeekUnsaved'
  | 'perDay'
  | 'daysLeft'
  | 'weeksLeft'
>;

/** So many days into the next month its bills are to be thought of in the last ones of this. */
const FIRST_DAYS = 10;

/** What can be spent until the end of the month. All that speaks of it takes it from here. */
export function monthRoom({
  today,
  accounts,
  txs,
  bills,
  cards,
  goals,
}: Household & Pick<LifeInput, 'today'>): MonthRoom {
  const month = monthOf(today);
  const lastDay = dayIn(month, 31);
  const restOfMonth = bills.filter(({ active, nextDue }) => active && nextDue <= lastDay);
  const dueBy = (day: Day) => {
    const invoices = openInvoices(cards, txs, today, day);
    const due = [...dueUntil(bills, today, day).map(amountOf), ...invoices.map(({ open }) => open)];
    return { amount: sum(due), invoices: invoices.length };
  };
  const { amount: billsLeft, invoices: invoicesLeft } = dueBy(lastDay);
  const goalsNeed = sum(goals.map((goal) => needOf(goal, today, month)));
  const balance = totalBalance(accounts, txs);
  const free = sum([balance, -billsLeft]);
  const room = Math.max(0, sum([free, -goalsNeed]));
  const daysLeft = daysBetween(today, lastDay) + 1;
  const until = dayIn(shiftMonth(month, 1), FIRST_DAYS);
  const next = daysLeft <= 7 ? dueBy(until) : null;
  // In the last days of a month there is no whole week to spread it over.
  const perWeekOf = (amount: number) => roundCents((amount / daysLeft) * Math.min(7, daysLeft));
  const savings = totalBalance(accounts.filter(isSavings), txs);
  const isMixed = savings > 0 && balance > savings;
  return {
    balance,
    restOfMonth,
    billsLeft,
    invoicesLeft,
    nextBills:
      next && next.amount > billsLeft
        ? { until, amount: sum([next.amount, -billsLeft]), invoices: next.invoices - invoicesLeft }
        : null,
    goalsNeed,
    free,
    perWeek: perWeekOf(room),
    perWeekUnsaved: isMixed && room > 0 ? perWeekOf(Math.max(0, sum([room, -savings]))) : null,
    perDay: roundCents(room / daysLeft),
    daysLeft,
    weeksLeft: Math.ceil(daysLeft / 7),
  };
}

/** What a goal with a deadline still lacks this month. */
function needOf(goal: FinGoal, today: LifeInput['today'], month: Month): number {
  if (goal.done || !goal.deadline) return 0;
  const saved = goal.deposits.filter(({ date }) => monthOf(date) === month).map(amountOf);
  return Math.max(0, (goalPlan(goal, today).perMonth ?? 0) - sum(saved));
}
