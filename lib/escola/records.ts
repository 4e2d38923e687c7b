import type { Stamped } from '@/lib/data/records';
import type { Month } from '@/lib/format/months';

import { EDU_CONFIG } from './config';

/** What one person has done in the money school. Times are milliseconds. */
export interface LearningProgress extends Stamped {
  /** When each lesson was finished first, by its id. */
  done: Record<string, number>;
  /** Percent of the month's leftover to save. */
  pct: number;
  /** The latest answer to each lesson's question. */
  quizzes: Record<string, QuizResult>;
  /** The month whose summary was opened last. */
  lastSummaryMonth: Month | null;
}

export type QuizResult = { at: number; ok: boolean };

/** Of someone who has not begun. */
export const NEW_PROGRESS: LearningProgress = {
  id: '',
  createdAt: 0,
  updatedAt: 0,
  done: {},
  pct: EDU_CONFIG.defaultPct,
  quizzes: {},
  lastSummaryMonth: null,
};

export interface Level {
  name: 'Semente' | 'Broto' | 'Árvore';
  /** So many finished lessons lead to the next one; null at the last. */
  next: number | null;
}

export function levelOf(finished: number): Level {
  if (finished < 8) return { name: 'Semente', next: 8 };
  return finished < 14 ? { name: 'Broto', next: 14 } : { name: 'Árvore', next: null };
}
