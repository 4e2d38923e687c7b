import { fieldsOf, readJson } from '@/lib/format/json';
import { normalizeAreas, type WorkArea } from '@/lib/theme/areas';

/** Where somebody left the set-up. */
export interface OnboardingProgress {
  /** Index of the step in the flow. */
  i: number;
  /** In the order in which they were chosen. */
  areas: WorkArea[];
  /** Time of the last change, in ms. */
  at: number;
}

const MAX_AGE = 30 * 86_400_000;
const MAX_INDEX = 20;

export const onbKey = (userId?: string | null): string => `onb_progress_${userId || 'local'}`;

/** Null for what can't be read, names no area or is more than 30 days old. */
export function parseProgress(text?: string | null, now = Date.now()): OnboardingProgress | null {
  const stored = fieldsOf(readJson(text));
  const i = Math.floor(numberIn(stored.i));
  const areas = normalizeAreas(stored.areas);
  const at = numberIn(stored.at) || 0;
  const isValid = Number.isFinite(i) && i >= 0 && areas.length > 0 && now - at <= MAX_AGE;
  return isValid ? { i: Math.min(i, MAX_INDEX), areas, at } : null;
}

const numberIn = (value: unknown): number => (typeof value === 'number' ? value : NaN);
