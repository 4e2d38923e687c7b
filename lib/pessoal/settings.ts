import { liveOf } from '@/lib/data/documents/single';

import type { FinSettings } from './records';

/** For someone who has not set anything. */
export const DEFAULT_SETTINGS: FinSettings = {
  id: '',
  createdAt: 0,
  updatedAt: 0,
  meiEnabled: true,
  dasValue: 86.05,
  dasDay: 20,
  meiLimit: 81_000,
  prolaborePct: 50,
  reservePct: 20,
};

export const liveSettings = (documents: readonly FinSettings[]): FinSettings =>
  liveOf(documents, DEFAULT_SETTINGS);
