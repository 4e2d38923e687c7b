/*
 * Checks the order of the fallbacks and the rounding: 0.3 rounds to 0, then rises to 1.
 */
import { newReserveGoal } from './reserveGoal';

test.each([
  [234.56, 50, 235],
  [0, 50, 600],
  [0, 0, 1000],
  [0.3, 0, 1],
])('with a reserve of %d and %d a month the goal is %d', (reserveTarget, monthly, target) => {
  expect(newReserveGoal({ reserveTarget, monthly }).target).toBe(target);
});
