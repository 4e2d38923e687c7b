import { accountKeys } from '@/lib/data/account/accountSwitch';
import { requestReview } from '@/native/review';

export const REVIEW_KEY = 'review-prompt';

/** Times are in milliseconds. */
export interface ReviewState {
  firstSeen: number;
  /** How often something went well. */
  successes: number;
  /** When the person was asked for a review, the oldest first. */
  asked: number[];
}

const DAY = 24 * 60 * 60 * 1000;

/** Starts the first days, in which nobody is asked. */
export async function markFirstSeen(): Promise<void> {
  try {
    const keys = accountKeys();
    if (keys.get(REVIEW_KEY) === null) await keys.set(REVIEW_KEY, JSON.stringify(fresh(Date.now())));
  } catch {
    // The first success starts them then.
  }
}

/** In milliseconds. The toast and the confetti of a payment come first. */
export const AFTER_TOAST = 2500;

/** Something went well: now and then the person is asked to rate the app. */
export async function successMoment(): Promise<void> {
  try {
    const keys = accountKeys();
    const stored = keys.get(REVIEW_KEY);
    const state = recordSuccess(stored === null ? null : (JSON.parse(stored) as ReviewState));
    if (shouldAskReview(state) && (await requestReview())) state.asked = [...state.asked, Date.now()];
    await keys.set(REVIEW_KEY, JSON.stringify(state));
  } catch {
    // No review is worth an error in the midst of the work.
  }
}

export function recordSuccess(state?: ReviewState | null, now = Date.now()): ReviewState {
  const before = state ?? fresh(now);
  return { ...before, successes: before.successes + 1 };
}

export function shouldAskReview({ successes, firstSeen, asked }: ReviewState, now = Date.now()): boolean {
  if (successes < 3 || now - firstSeen < 3 * DAY || asked.length >= 3) return false;
  const last = asked.at(-1);
  return last === undefined || now - last >= 120 * DAY;
}

const fresh = (now: number): ReviewState => ({ firstSeen: now, successes: 0, asked: [] });
