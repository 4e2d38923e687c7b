/*
 * Checks how a phone's clock is set right by answers of the backend, with a simulated time that
 * moves when a test says so.
 */
import { createClock } from './clock';
import { memoryKeys } from './testing/account';

const MINUTE = 60_000;
/** The right time is that of the backend, from which the phone's differs. */
function phone(error: number) {
  let right = 10 * MINUTE;
  const keys = memoryKeys();
  const start = () => createClock(keys, () => right + error);
  let clock = start();
  return {
    clock,
    /** How far a change is from the right time. */
    off: () => clock() - right,
    restart: () => void (clock = start()),
    pass: (time: number) => void (right += time),
    // The backend reads its time between both ways, so when the answer arrives it is `back` old.
    sync(there: number, back = there) {
      const answer = clock.ask();
      right += there;
      const time = right;
      right += back;
      answer(time);
    },
  };
}

test('a clock that is an hour behind is right after the first answer, also when the app starts without a network', () => {
  const { off, sync, restart } = phone(-60 * MINUTE);
  sync(50);
  expect(Math.abs(off())).toBeLessThanOrEqual(50);
  restart();
  expect(Math.abs(off())).toBeLessThanOrEqual(50);
});

test('what was changed before the first answer stays before what comes after it', () => {
  const { clock, sync, pass } = phone(3 * MINUTE);
  const sold = clock();
  sync(50);
  // The phone was 3 minutes ahead, so the corrected time lies before the sale. The clock goes on
  // by single milliseconds instead of back. After 4 minutes the right time has passed the sale by
  // about one, and counts again.
  expect([clock(), clock()]).toEqual([sold + 1, sold + 2]);
  pass(4 * MINUTE);
  expect(clock()).toBeLessThan(sold + 2 * MINUTE);
});

test('an answer that takes 20 seconds moves no clock that may be right', () => {
  const { off, sync } = phone(0);
  sync(50, 20_000);
  sync(20_000, 50);
  expect(off()).toBe(0);
});
