import { kindOf } from '@/lib/data/documents/kindOf';

import { NEW_PROGRESS, type LearningProgress } from './records';

export const PROGRESS = kindOf<LearningProgress>()({
  key: 'edu_progress',
  table: 'edu_progress',
  fields: ['done', 'pct', 'quizzes', 'lastSummaryMonth'],
  defaults: { pct: NEW_PROGRESS.pct },
  // A lesson that was finished on two phones keeps its first time, and its question the latest answer.
  decided: (_joined, { mine, theirs }) => ({
    done: together(mine.done, theirs.done, Math.min),
    quizzes: together(mine.quizzes, theirs.quizzes, (one, other) => (other.at > one.at ? other : one)),
  }),
});

function together<Value>(
  mine: Record<string, Value>,
  theirs: Record<string, Value>,
  choose: (mine: Value, theirs: Value) => Value,
): Record<string, Value> {
  const joined = { ...theirs, ...mine };
  for (const [lesson, value] of Object.entries(theirs)) joined[lesson] = choose(joined[lesson]!, value);
  return joined;
}
