/*
 * Checks the yearly limit in force, the 80 and 100 % milestones and the advice text, which is
 * built from a real `meiLimitStatus`.
 */
import { effectiveMeiLimit, limitAdvice, limitMilestone } from './limit';
import { meiLimitStatus } from './revenue';

test('the yearly limit follows the law until somebody sets one', () => {
  expect([2026, 2027, 2028, 2030].map((year) => effectiveMeiLimit(81_000, year))).toEqual([
    81_000, 110_000, 140_000, 140_000,
  ]);
  expect([effectiveMeiLimit(90_000, 2028), effectiveMeiLimit(0, 2027)]).toEqual([90_000, 110_000]);
});

test.each([
  [799, null],
  [800, 80],
  [999, 80],
  [1000, 100],
])('%d of 1000 is a warning at %s', (revenue, milestone) => {
  expect(limitMilestone(revenue, 1000)).toBe(milestone);
  expect(limitMilestone(revenue, 0)).toBeNull();
});

// By 30 June, 181 days gone project 99,000 × 365 / 181, about 199,641; by 20 December only about
// 102,076.
test.each([
  ['2027-06-30', 'acima'],
  ['2027-12-20', 'perto'],
])('90 % of the limit on %s ends the year %s of it', (today, end) => {
  expect(limitAdvice(meiLimitStatus(99_000, 110_000, today), String)).toContain(
    `, ${end} do limite. Restam 11000.`,
  );
});
