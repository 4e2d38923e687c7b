import type { Day } from '@/lib/format/dates';
import { roundCents, sum } from '@/lib/format/money';

import { daysBetween } from './days';
import { amountOf } from './entries';
import type { FinGoal, FinTransaction, GoalDeposit } from './records';

export interface GoalPlan {
  /** In reais, like `left` and `perMonth`. */
  saved: number;
  left: number;
  /** Whole percent, at most 100. */
  pct: number;
  /** What to put aside each month to be there in time. Null without a deadline, like `months`. */
  perMonth: number | null;
  months: number | null;
}

const DAYS_IN_A_MONTH = 30.44;

export const goalSaved = ({ deposits }: Pick<FinGoal, 'deposits'>): number => sum(deposits.map(amountOf));

/**
 * A deposit after the entry that it belongs to was corrected: that by which the money left the account or came back, or an
 * income of which a part was put aside.
 */
export function correctedDeposit(
  deposit: GoalDeposit,
  was: FinTransaction,
  now: FinTransaction,
): GoalDeposit {
  const { date, type, amount } = now;
  if (deposit.id === now.id) return { ...deposit, date, amount: type === 'receita' ? -amount : amount };
  // Rules say the part in percent; the cents of the deposit were rounded.
  const pct = Math.round((deposit.amount / was.amount) * 1000) / 10;
  return { ...deposit, amount: roundCents((amount * pct) / 100) };
}

export function goalPlan(goal: FinGoal, today: Day): GoalPlan {
  const saved = goalSaved(goal);
  const left = Math.max(0, roundCents(goal.target - saved));
  const pct = Math.min(100, Math.round((saved / goal.target) * 100));
  if (!goal.deadline) return { saved, left, pct, perMonth: null, months: null };
  const months = Math.max(1, Math.ceil(daysBetween(today, goal.deadline) / DAYS_IN_A_MONTH));
  return { saved, left, pct, perMonth: roundCents(left / months), months };
}
