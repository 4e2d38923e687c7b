/*
 * Checks when a review is asked for: first the bare rule with made-up times, then the whole way
 * through the stored state, with the request itself mocked.
 */
import { keyValue } from '@/native/keyValue';

import { markFirstSeen, REVIEW_KEY, shouldAskReview, successMoment } from './reviewPrompt';

/**
 * Looked up when the request is made, so each step can set another answer. Jest lets a hoisted
 * mock factory name it because of the `mock` prefix.
 */
let mockAnswer: () => Promise<boolean>;
jest.mock('@/native/review', () => ({ requestReview: () => mockAnswer() }));

const DAY = 24 * 60 * 60 * 1000;
const state = () => JSON.parse(keyValue.get(REVIEW_KEY)!);

// Days count from a first day of 0: the second row is 2 days and 23 hours, an hour short of three
// days.
test.each([
  ['the third success after three days', 3, 3, [], true],
  ['an hour too early', 3, 3 - 1 / 24, [], false],
  ['two successes', 2, 30, [], false],
  ['119 days after the last time', 9, 129, [10], false],
  ['120 days after the last time', 9, 130, [10], true],
  ['asked three times', 99, 999, [10, 200, 400], false],
])('%s', (_, successes, today, asked, expected) => {
  const times = asked.map((day) => day * DAY);
  expect(shouldAskReview({ successes, firstSeen: 0, asked: times }, today * DAY)).toBe(expected);
});

test('a success counts where no store can be asked, and is lost when asking fails', async () => {
  await markFirstSeen();
  // Two successes make the next one the third, the first at which asking is possible.
  await keyValue.set(REVIEW_KEY, JSON.stringify({ ...state(), firstSeen: 0, successes: 2 }));
  // Must leave the stored state alone, or the two successes would be gone.
  await markFirstSeen();
  mockAnswer = async () => false;
  await successMoment();
  expect(state()).toEqual({ firstSeen: 0, successes: 3, asked: [] });
  // The rejection comes before the state is written, so the 4 counted in memory is lost and 3
  // stays stored.
  mockAnswer = () => Promise.reject(new Error('closed'));
  await successMoment();
  expect(state().successes).toBe(3);
  mockAnswer = async () => true;
  await successMoment();
  expect(state()).toEqual({ firstSeen: 0, successes: 4, asked: [expect.any(Number)] });
});
