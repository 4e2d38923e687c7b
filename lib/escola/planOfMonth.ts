import type { Appointment } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import { shiftMonth, type Month } from '@/lib/format/months';
import type { Sale } from '@/lib/loja/records';
import type { Expense } from '@/lib/negocio/records';
import { accountBalance } from '@/lib/pessoal/balances';
import { goalSaved } from '@/lib/pessoal/goals';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinAccount, FinBill, FinCard, FinGoal, FinTransaction } from '@/lib/pessoal/records';

import { buildPlan, type MoneyPlan } from './buildPlan';
import { monthMoney, type MonthMoney } from './monthMoney';

/** The goal whose deposits count towards the emergency reserve. */
export const RESERVE_GOAL = 'Reserva de emergência';

/** Everything that a plan is made of. */
export interface MoneyRecords {
  appointments: Appointment[];
  sales: Sale[];
  txs: FinTransaction[];
  expenses: Expense[];
  accounts: FinAccount[];
  cards: FinCard[];
  bills: FinBill[];
  goals: FinGoal[];
  mei: boolean;
}

export interface PlanOfMonth {
  plan: MoneyPlan;
  current: MonthMoney;
  reserveGoal?: FinGoal;
}

export function planOfMonth(month: Month, pct: number, records: MoneyRecords, today: Day): PlanOfMonth {
  const { appointments, sales, txs, expenses, goals, ...rest } = records;
  const moneyOf = (by: number) => monthMoney(shiftMonth(month, by), appointments, sales, txs, expenses);
  const spentIn = (by: number) => monthSummary(txs, shiftMonth(month, by), 'pessoal').expense;

  const current = moneyOf(0);
  const reserveGoal = goals.find(isReserve);
  const plan = buildPlan({
    ...rest,
    month,
    pct,
    txs,
    today,
    current,
    prev3: [-1, -2, -3].map(moneyOf).filter(hasRecords),
    accountBalance: ({ id, opening }) => accountBalance(id, opening, txs),
    reserveGoalSaved: reserveGoal ? goalSaved(reserveGoal) : 0,
    avgExpense3: (spentIn(0) + spentIn(-1) + spentIn(-2)) / 3,
  });
  return { plan, current, reserveGoal };
}

const isReserve = ({ name }: FinGoal): boolean => name.trim().toLowerCase() === RESERVE_GOAL.toLowerCase();

const hasRecords = ({ personalIncome, personalExpense, bizProfit }: MonthMoney): boolean =>
  [personalIncome, personalExpense, bizProfit].some((amount) => amount !== 0);
