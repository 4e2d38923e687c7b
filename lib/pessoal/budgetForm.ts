import type { FormRead } from '@/lib/form/read';
import { parseMoney } from '@/lib/format/money';
import { moneyStr } from '@/lib/format/numbers';

import { CAT_DESPESA } from './categories';
import type { FinBudget } from './records';

/** The most to spend on a category in a month, as it is typed. */
export interface BudgetForm {
  category: string;
  amount: string;
}

export const formOf = (budget?: FinBudget): BudgetForm => ({
  category: budget?.category ?? 'Mercado',
  amount: moneyStr(budget?.amount),
});

export function readBudgetForm({
  category,
  amount: typed,
}: BudgetForm): FormRead<BudgetForm, Pick<FinBudget, 'category' | 'amount'>> {
  const amount = parseMoney(typed) ?? 0;
  return amount > 0 ? { value: { category, amount } } : { errors: { amount: 'Informe o limite.' } };
}

/** A category has one limit. A new one takes the place of the old one; one that is changed can't move to another's. */
export const categoriesFor = (edited: FinBudget | undefined, all: FinBudget[]): string[] =>
  CAT_DESPESA.filter(
    (name) => !edited || name === edited.category || all.every(({ category }) => category !== name),
  );
