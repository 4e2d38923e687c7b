import { roundCents, sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { amountOf } from './entries';
import { monthSummary, type MonthSummary } from './monthSummary';
import type { FinBudget, FinTransaction } from './records';

export interface BudgetUse {
  budget: FinBudget;
  /** In reais, like `left`, which is below zero when too much was spent. */
  spent: number;
  left: number;
  /** Whole percent; more than 100 when too much was spent. */
  pct: number;
}

/** What the household spent of its budgets, the fullest first. */
export function budgetUsage(
  budgets: readonly FinBudget[],
  entries: readonly FinTransaction[],
  month: Month,
): BudgetUse[] {
  const { byCategory } = monthSummary(entries, month, 'pessoal');
  const totals = new Map(byCategory.map(({ category, total }) => [category, total]));
  return budgets
    .map((budget) => {
      const spent = totals.get(budget.category) ?? 0;
      const pct = budget.amount > 0 ? Math.round((spent / budget.amount) * 100) : 0;
      return { budget, spent, left: roundCents(budget.amount - spent), pct };
    })
    .sort((a, b) => b.pct - a.pct);
}

export interface BudgetMonth {
  usage: BudgetUse[];
  /** Of all budgets together, in reais. */
  spent: number;
  planned: number;
  /** What went to categories without a budget, the most first. */
  unlimited: MonthSummary['byCategory'];
}

export function budgetMonth(
  budgets: readonly FinBudget[],
  entries: readonly FinTransaction[],
  month: Month,
): BudgetMonth {
  const usage = budgetUsage(budgets, entries, month);
  const limited = new Set(budgets.map(({ category }) => category));
  const { byCategory } = monthSummary(entries, month, 'pessoal');
  return {
    usage,
    spent: sum(usage.map(({ spent }) => spent)),
    planned: sum(budgets.map(amountOf)),
    unlimited: byCategory.filter(({ category }) => !limited.has(category)),
  };
}

/** The part of a budget, in percent, that an expense goes past and that is worth telling. */
export function budgetCrossing(spent: number, amount: number, budget: number): 100 | 80 | null {
  const crosses = (limit: number) => amount > 0 && spent < limit && roundCents(spent + amount) >= limit;
  if (budget <= 0) return null;
  if (crosses(budget)) return 100;
  return crosses(roundCents(0.8 * budget)) ? 80 : null;
}
