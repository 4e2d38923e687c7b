import type { Appointment } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import type { Day } from '@/lib/format/dates';
import { parseMoney, sum } from '@/lib/format/money';
import { monthOf, shiftMonth } from '@/lib/format/months';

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

/** A tenth more than what the visits of the last months brought, in whole hundreds; null when they brought nothing. */
export function suggestedGoal(appointments: readonly Appointment[], today: Day): number | null {
  const current = monthOf(today);
  const first = shiftMonth(current, -MONTHS);
  const paid = appointments.filter(
    ({ date, status, payment }) =>
      status === 'Realizado' && payment === 'Pago' && monthOf(date) >= first && monthOf(date) < current,
  );
  const average = sum(paid.map(({ value }) => value)) / MONTHS;
  return average > 0 ? Math.ceil((average * 1.1) / 100) * 100 : null;
}
