import { sum } from '@/lib/format/money';
import type { Month } from '@/lib/format/months';

import { OTHERS, SAVED } from './categories';
import { amountOf, isEarnedOrSpent, ownAmount, type LiveEntry } from './entries';
import type { FinTransaction, Scope } from './records';

/** Amounts in reais. */
export interface MonthSummary {
  income: number;
  expense: number;
  /** Put into goals, less what was taken out again. */
  saved: number;
  net: number;
  /** The expenses, the largest category first. */
  byCategory: CategoryTotal[];
  /** The part of the expenses that is still to be paid. */
  pending: number;
}

interface CategoryTotal {
  category: string;
  total: number;
}

/**
 * What came in and went out, paid or not. A purchase on a card counts in its own month, so the payment of the invoice
 * doesn't; neither does money that only moved to another account or into a goal.
 */
export function monthSummary(entries: readonly LiveEntry[], month: Month, scope?: Scope): MonthSummary {
  const ofMonth = entries.filter(
    (entry) => entry.date.startsWith(month) && (!scope || entry.scope === scope),
  );
  const counted = ofMonth.filter(isEarnedOrSpent);
  const incomes = counted.filter(({ type }) => type === 'receita');
  const expenses = counted.filter(({ type }) => type === 'despesa');
  const income = sum(incomes.map(ownAmount));
  const expense = sum(expenses.map(amountOf));
  return {
    income,
    expense,
    saved: sum(
      ofMonth
        .filter(({ category }) => category === SAVED)
        .map(({ type, amount }) => (type === 'receita' ? -amount : amount)),
    ),
    net: sum([income, -expense]),
    byCategory: totalsByCategory(expenses),
    pending: sum(expenses.filter(({ paid }) => !paid).map(amountOf)),
  };
}

/** The largest first. */
export function totalsByCategory(expenses: readonly FinTransaction[]): CategoryTotal[] {
  const totals = new Map<string, number>();
  for (const { category, amount } of expenses) {
    const name = category || OTHERS;
    totals.set(name, sum([totals.get(name) ?? 0, amount]));
  }
  return [...totals].map(([category, total]) => ({ category, total })).sort((a, b) => b.total - a.total);
}
