import { mergeById } from '@/lib/data/documents/mergeById';

import { goalSaved } from './goals';
import type { FinGoal } from './records';

/** Two devices changed a goal without knowing of each other: the deposits of both count. */
export function mergeGoals(earlier: FinGoal, later: FinGoal): FinGoal {
  const deposits = mergeById(earlier.deposits, later.deposits);
  // Together they may reach what neither reached alone.
  const done = earlier.done || later.done || goalSaved({ deposits }) >= later.target;
  return { ...later, deposits, done };
}
