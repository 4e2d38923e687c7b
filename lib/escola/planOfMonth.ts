/*
 * Gathers what `buildPlan` needs to judge one month: the month's own money, the months before it,
 * the mean expense, and a way to get an account's balance. Everything is worked out from the same
 * `records`, with months addressed by their distance from the one asked for. The month's money and
 * the reserve goal are returned next to the plan, so a caller need not work them out again.
 */
import type { AllLists } from '@/lib/data/stores';
import { shiftMonth, type Month } from '@/lib/format/months';
import type { MoneyRecords } from '@/lib/negocio/dinheiro/records';
import { accountBalance } from '@/lib/pessoal/balances';
import { monthSummary } from '@/lib/pessoal/monthSummary';
import type { FinGoal } from '@/lib/pessoal/records';

import { buildPlan, type MoneyPlan } from './buildPlan';
import { hasRecords, monthMoney, type MonthMoney } from './monthMoney';

/** The goal whose deposits count towards the emergency reserve. */
export const RESERVE_GOAL = 'Reserva de emergência';

/** Everything that a plan is made of. */
export interface PlanRecords extends MoneyRecords, Pick<AllLists, 'accounts' | 'cards' | 'bills' | 'goals'> {
  mei: boolean;
}

export interface PlanOfMonth {
  plan: MoneyPlan;
  current: MonthMoney;
  reserveGoal?: FinGoal;
}

export function planOfMonth(month: Month, pct: number, records: PlanRecords): PlanOfMonth {
  const { today, txs, goals, accounts, cards, bills, mei } = records;
  const moneyOf = (by: number) => monthMoney(records, shiftMonth(month, by));
  // Personal expenses alone; those of the business don't raise the mean.
  const spentIn = (by: number) => monthSummary(txs, shiftMonth(month, by), 'pessoal').expense;

  const current = moneyOf(0);
  const reserveGoal = goals.find(isReserve);
  // `prev3` leaves out the month itself and drops months without records, which would otherwise
  // pull the mean down as zeros. `avgExpense3` does include the month and divides by 3 in any
  // case: 300 spent in one of three months gives 100.
  const plan = buildPlan({
    accounts,
    cards,
    bills,
    mei,
    month,
    pct,
    txs,
    today,
    current,
    prev3: [-1, -2, -3].map(moneyOf).filter(hasRecords),
    accountBalance: ({ id, opening }) => accountBalance(id, opening, txs),
    reserveGoal,
    avgExpense3: (spentIn(0) + spentIn(-1) + spentIn(-2)) / 3,
  });
  return { plan, current, reserveGoal };
}

const isReserve = ({ name }: FinGoal): boolean => name.trim().toLowerCase() === RESERVE_GOAL.toLowerCase();
