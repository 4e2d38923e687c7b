/*
 * Applies the rules to a single entry: one function gives it a category and a scope, the other
 * works out what goes from an income into goals. Neither changes what it is given.
 */
import { roundCents } from '@/lib/format/money';
import { fold } from '@/lib/format/search';

import type { FinGoal, FinTransaction } from '../records';

import { hasWords } from './hasWords';
import type { AutoRule } from './records';

/** Gives an entry the category and the scope of the first rule whose words are in its description. */
export function applyCategoryRules<
  Entry extends Pick<FinTransaction, 'type' | 'description' | 'category' | 'scope'>,
>(entry: Entry, rules: AutoRule[]): Entry {
  if (entry.type === 'transferencia') return entry;
  const description = fold(entry.description);
  // The order of the list decides, as the search stops at the first match. A rule with an empty
  // word is passed over, since every text contains it.
  const rule = rules.find(
    ({ enabled, kind, match }) =>
      enabled && kind === 'categoria' && match && hasWords(description, fold(match)),
  );
  if (!rule) return entry;
  return { ...entry, category: rule.category || entry.category, scope: rule.scope || entry.scope };
}

interface Saving {
  goal: FinGoal;
  /** In reais. */
  amount: number;
}

/** What the rules put aside of an income. */
export function savingsFor(
  { type, amount, category }: Pick<FinTransaction, 'type' | 'amount' | 'category'>,
  rules: AutoRule[],
  goals: FinGoal[],
): Saving[] {
  if (type !== 'receita') return [];
  return rules
    .filter(({ enabled, kind }) => enabled && kind === 'guardar')
    .filter((rule) => !rule.category || rule.category === category)
    .flatMap(({ goalId, pct }) => {
      const goal = goals.find(({ id, done }) => id === goalId && !done);
      // Each rule takes its part of the full amount, not of what earlier rules left: two of 10% on
      // 100 give 10 and 10. A part that rounds to zero is dropped.
      const part = roundCents((amount * (pct ?? 0)) / 100);
      return goal && part > 0 ? { goal, amount: part } : [];
    });
}
