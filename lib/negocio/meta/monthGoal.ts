import type { FormRead } from '@/lib/form/read';
import { parseMoney } from '@/lib/format/money';
import { dayIn, monthOf, shiftMonth } from '@/lib/format/months';

import type { MoneyRecords } from '../dinheiro/records';
import { shownIncome } from '../dinheiro/shownMoney';

export interface GoalForm {
  goal: string;
}

/** Null for no goal. */
export function readGoal({ goal }: GoalForm): FormRead<GoalForm, number | null> {
  if (!goal.trim()) return { value: null };
  const value = parseMoney(goal);
  return value === null || value < 0 ? { errors: { goal: 'Informe um valor válido.' } } : { value };
}

const MONTHS = 3;

/** A tenth more than what came in on average in the last months, in whole hundreds; null when nothing did. */
export function suggestedGoal(records: MoneyRecords): number | null {
  const current = monthOf(records.today);
  const period = { from: shiftMonth(current, -MONTHS), to: dayIn(shiftMonth(current, -1), 31) };
  const average = shownIncome(records, period).total / MONTHS;
  return average > 0 ? Math.ceil((average * 1.1) / 100) * 100 : null;
}
