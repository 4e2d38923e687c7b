import type { Month } from '@/lib/format/months';
import { budgetUsage, type BudgetUse } from '@/lib/pessoal/budgets';
import type { FinBudget, FinTransaction } from '@/lib/pessoal/records';

/** `share` is the exact part that is spent: `pct` rounds 99,6 % to a budget that is used up. */
export type BudgetShare = BudgetUse & { share: number };

/** From here on a budget is worth a word. */
export const NEARLY_SPENT = 0.85;

/** The budgets that have an amount, the fullest first. */
export const budgetShares = (
  budgets: readonly FinBudget[],
  entries: readonly FinTransaction[],
  month: Month,
): BudgetShare[] =>
  budgetUsage(
    budgets.filter(({ amount }) => amount > 0),
    entries,
    month,
  )
    .map((use) => ({ ...use, share: use.spent / use.budget.amount }))
    .sort((a, b) => b.share - a.share);
