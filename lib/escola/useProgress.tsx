import { useSyncExternalStore } from 'react';

import { accountKeys } from '@/lib/data/account/accountSwitch';
import { requestSync } from '@/lib/data/sync/syncers';
import type { Month } from '@/lib/format/months';

import { createProgressStore } from './progressStore';
import type { LearningProgress } from './records';

export const progressStore = createProgressStore(accountKeys, requestSync);

const change = (edit: (progress: LearningProgress) => Partial<LearningProgress>): void => {
  const progress = progressStore.load();
  progressStore.save({ ...progress, ...edit(progress) });
};

/** The first time that a lesson was finished stays. */
const withDone = ({ done }: LearningProgress, lesson: string) => ({
  done: { ...done, [lesson]: done[lesson] ?? Date.now() },
});

const operations = {
  markDone(lesson: string): void {
    if (!progressStore.load().done[lesson]) change((progress) => withDone(progress, lesson));
  },
  setPct: (pct: number): void => change(() => ({ pct })),
  /** A right answer finishes the lesson; a wrong one leaves it as it was. */
  saveQuiz: (lesson: string, ok: boolean): void =>
    change((progress) => ({
      quizzes: { ...progress.quizzes, [lesson]: { at: Date.now(), ok } },
      ...(ok && withDone(progress, lesson)),
    })),
  markSummarySeen: (month: Month): void => change(() => ({ lastSummaryMonth: month })),
};

/** What the person has done in the money school, and what notes more of it. */
export function useProgress(): typeof operations & { progress: LearningProgress } {
  const progress = useSyncExternalStore(progressStore.subscribe, progressStore.load);
  return { progress, ...operations };
}
