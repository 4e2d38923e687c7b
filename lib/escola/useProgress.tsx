import { useMemo } from 'react';

import { liveOf, saveLive } from '@/lib/data/documents/single';
import type { Month } from '@/lib/format/months';

import { NEW_PROGRESS, type LearningProgress } from './records';
import { progressStore } from './stores';

interface Learning {
  /** False until it was read from the device. */
  ready: boolean;
  progress: LearningProgress;
  markDone(lesson: string): void;
  setPct(pct: number): void;
  /** A right answer finishes the lesson; a wrong one leaves it as it was. */
  saveQuiz(lesson: string, ok: boolean): void;
  markSummarySeen(month: Month): void;
}

/** What the person has done in the money school, and what notes more of it. */
export function useProgress(): Learning {
  const store = progressStore.use();
  return useMemo(() => {
    const save = (change: (now: LearningProgress) => Partial<LearningProgress>) =>
      saveLive(store, NEW_PROGRESS, change(liveOf(store.current(), NEW_PROGRESS)));
    return {
      ready: store.ready,
      progress: liveOf(store.items, NEW_PROGRESS),
      markDone: (lesson) => save((now) => withDone(now, lesson)),
      setPct: (pct) => save(() => ({ pct })),
      saveQuiz: (lesson, ok) =>
        save((now) => ({
          quizzes: { ...now.quizzes, [lesson]: { at: Date.now(), ok } },
          ...(ok && withDone(now, lesson)),
        })),
      markSummarySeen: (month) => save(() => ({ lastSummaryMonth: month })),
    };
  }, [store]);
}

/** The first time that a lesson was finished stays. */
const withDone = ({ done }: LearningProgress, lesson: string) => ({
  done: { [lesson]: Date.now(), ...done },
});
