import { mergeById } from '@/lib/data/mergeById';

import { goalSaved } from './goals';
import type { FinGoal } from './records';

/** Two devices changed a goal without knowing of each other: the deposits of both count. */
export function mergeGoals(mine: FinGoal, theirs: FinGoal): FinGoal {
  const [earlier, later] = mine.updatedAt < theirs.updatedAt ? [mine, theirs] : [theirs, mine];
  const goal = { ...later, deposits: mergeById(earlier.deposits, later.deposits) };
  // Together they may reach what neither reached alone.
  return { ...goal, done: earlier.done || later.done || goalSaved(goal) >= goal.target };
}
