import type { FinSettings } from './records';

/** For someone who has not set anything. Saving them, changed, makes the first document. */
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

/** Two devices may each have made a document before they met: the one changed last counts. */
export const liveSettings = (documents: FinSettings[]): FinSettings =>
  documents.reduce((live, other) => (other.updatedAt > live.updatedAt ? other : live), DEFAULT_SETTINGS);
