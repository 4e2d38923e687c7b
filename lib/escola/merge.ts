import type { LearningProgress } from './records';

/** Joins what two devices know: nothing that was learnt on either is lost. */
export function mergeProgress(mine: LearningProgress, theirs: LearningProgress): LearningProgress {
  const newer = changedAt(theirs) > changedAt(mine) ? theirs : mine;
  return {
    done: join(mine.done, theirs.done, Math.min),
    quizzes: join(mine.quizzes, theirs.quizzes, (a, b) => (b.at > a.at ? b : a)),
    pct: newer.pct,
    lastSummaryMonth: newer.lastSummaryMonth ?? mine.lastSummaryMonth ?? theirs.lastSummaryMonth,
    updatedAt: changedAt(newer),
  };
}

/** Whether both say the same, whenever that was written. */
export const sameProgress = (a: LearningProgress, b: LearningProgress): boolean => textOf(a) === textOf(b);

export const changedAt = ({ updatedAt = 0 }: LearningProgress): number => updatedAt;

function join<Value>(
  mine: Record<string, Value>,
  theirs: Record<string, Value>,
  choose: (mine: Value, theirs: Value) => Value,
): Record<string, Value> {
  const joined = { ...theirs, ...mine };
  for (const [lesson, value] of Object.entries(theirs)) {
    const own = mine[lesson];
    if (own !== undefined) joined[lesson] = choose(own, value);
  }
  return joined;
}

/** The backend keeps the entries of a map in an order of its own. */
const textOf = ({ done, quizzes, pct, lastSummaryMonth }: LearningProgress): string =>
  JSON.stringify([
    Object.entries(done).sort(),
    Object.entries(quizzes)
      .map(([lesson, { at, ok }]) => [lesson, at, ok])
      .sort(),
    pct,
    lastSummaryMonth,
  ]);
