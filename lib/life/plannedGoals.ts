/*
 * Plans the unfinished goals that have a deadline, sorting them while the deadline is still at
 * hand and dropping those that need nothing more.
 */
import { compare } from '@/lib/format/compare';
import type { Day } from '@/lib/format/dates';
import { goalPlan, type GoalPlan } from '@/lib/pessoal/goals';
import type { FinGoal } from '@/lib/pessoal/records';

/**
 * `perMonth` is certain here because the last filter removes plans without it.
 */
type PlannedGoal = GoalPlan & { name: string; perMonth: number };

/** The goals to save for each month, the next deadline first. */
export const plannedGoals = (goals: readonly FinGoal[], today: Day): PlannedGoal[] =>
  goals
    .filter(({ done, deadline }) => !done && deadline)
    .sort((a, b) => compare(a.deadline ?? '', b.deadline ?? ''))
    .map((goal) => ({ ...goalPlan(goal, today), name: goal.name }))
    .filter((plan): plan is PlannedGoal => Boolean(plan.perMonth) && plan.left > 0);
