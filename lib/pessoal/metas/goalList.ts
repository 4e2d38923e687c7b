import type { Day } from '@/lib/format/dates';
import { sum } from '@/lib/format/money';

import { goalPlan } from '../goals';
import type { FinGoal, Scope } from '../records';

/** How the goals of the household and those of the business are called. */
export const GOAL_AREAS: [Scope, label: string][] = [
  ['pessoal', 'Casa'],
  ['negocio', 'Negócio'],
];

export type GoalFilter = Scope | 'todas';

/** Those still to be reached first, each part from the oldest on. */
export const goalsOf = (goals: readonly FinGoal[], area: GoalFilter): FinGoal[] =>
  goals
    .filter(({ scope }) => area === 'todas' || scope === area)
    .sort((a, b) => Number(a.done) - Number(b.done) || a.createdAt - b.createdAt);

interface AreaPlan {
  /** How many goals are still to be reached. */
  open: number;
  /** Both in reais. */
  left: number;
  perMonth: number;
}

export function areaPlan(goals: FinGoal[], area: Scope, today: Day): AreaPlan {
  const plans = goalsOf(goals, area)
    .filter(({ done }) => !done)
    .map((goal) => goalPlan(goal, today));
  return {
    open: plans.length,
    left: sum(plans.map(({ left }) => left)),
    perMonth: sum(plans.map(({ perMonth }) => perMonth ?? 0)),
  };
}
