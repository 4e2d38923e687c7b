import type { FormRead } from '@/lib/form/read';
import { brToIso, isoToBr } from '@/lib/format/dates';
import { parseMoney } from '@/lib/format/money';
import { moneyStr } from '@/lib/format/numbers';

import type { FinGoal, Scope } from '../records';

/** A goal as it is typed. */
export interface GoalForm extends Pick<FinGoal, 'name' | 'scope'> {
  target: string;
  /** DD/MM/AAAA, or empty. */
  deadline: string;
}

export const newForm = (scope: Scope): GoalForm => ({ name: '', target: '', deadline: '', scope });

export const formOf = ({ name, target, deadline, scope }: FinGoal): GoalForm => ({
  name,
  target: moneyStr(target),
  deadline: deadline ? isoToBr(deadline) : '',
  scope,
});

/** What the form writes into a goal; what is saved in it, is none of its business. */
export type GoalFields = Pick<FinGoal, 'name' | 'target' | 'deadline' | 'scope'>;

export function readGoalForm(form: GoalForm): FormRead<GoalForm, GoalFields> {
  const name = form.name.trim();
  const target = parseMoney(form.target) ?? 0;
  const deadline = brToIso(form.deadline) || null;
  if (!name) return { errors: { name: INCOMPLETE } };
  if (target <= 0) return { errors: { target: INCOMPLETE } };
  if (form.deadline.trim() && !deadline) return { errors: { deadline: 'Prazo inválido (DD/MM/AAAA).' } };
  return { value: { name, target, deadline, scope: form.scope } };
}

const INCOMPLETE = 'Informe nome e valor da meta.';

/** Money that goes into a goal, or comes out of it with an amount below zero. */
export interface DepositForm {
  amount: string;
  /** Empty where it is not to be entered as an expense. */
  accountId: string;
}

export function readDepositForm({
  amount: typed,
  accountId,
}: DepositForm): FormRead<DepositForm, { amount: number; accountId: string | null }> {
  const amount = parseMoney(typed);
  if (!amount) return { errors: { amount: 'Informe o valor.' } };
  return { value: { amount, accountId: accountId || null } };
}
