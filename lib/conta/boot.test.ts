/*
 * Plays through the race in `boot` between the service's answer and the stored session, on fake
 * timers. `start` gives `boot` a stored user and a delayed answer and records what it opens with;
 * moving the clock then decides which side comes first. The last table checks
 * `nextUserOnAuthEvent` by itself.
 */
import { boot, nextUserOnAuthEvent, SESSION_WAIT_MS } from './boot';
import type { AuthUser } from './session';

const person = (id: string) => ({ id }) as AuthUser;
const ana = person('ana');
const bia = person('bia');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Starts with a stored user and an answer of the service that comes after `delay` milliseconds. */
function start(stored: AuthUser | null, answer: AuthUser | null | 'error', delay: number) {
  // `ready` tells "opened with nobody" from "not opened yet", since `user` is null in both.
  const seen = { user: null as AuthUser | null, ready: false };
  const lookUp = () =>
    new Promise<AuthUser | null>((done, fail) =>
      setTimeout(() => (answer === 'error' ? fail(new Error('offline')) : done(answer)), delay),
    );
  boot(
    lookUp,
    async () => stored,
    (next) => {
      seen.user = next(seen.user);
      seen.ready = true;
    },
  );
  return seen;
}

test.each<[string, AuthUser | null, AuthUser | null | 'error', AuthUser | null]>([
  ['a session', ana, bia, bia],
  ['no session', ana, null, null],
  ['an error, a session being stored', ana, 'error', ana],
  ['an error, nothing being stored', null, 'error', null],
])('the service answers with %s', async (_, stored, answer, user) => {
  const seen = start(stored, answer, 100);
  // At 100 ms the answer comes before the timer of SESSION_WAIT_MS, so `open` runs once, with what
  // `resolveBoot` chose.
  await jest.advanceTimersByTimeAsync(100);
  expect(seen).toEqual({ user, ready: true });
});

test('a slow service is not waited for, but has the last word', async () => {
  const seen = start(ana, null, 10_000);
  await jest.advanceTimersByTimeAsync(SESSION_WAIT_MS - 1);
  expect(seen.ready).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(seen).toEqual({ user: ana, ready: true });
  await jest.advanceTimersByTimeAsync(10_000);
  // Null without an error means signed out, so the late answer takes away the user that the timer
  // had let in.
  expect(seen.user).toBeNull();
});

test('without a stored session a slow service is waited for', async () => {
  const seen = start(null, bia, 10_000);
  // The timer has fired at 2500 ms, but it opens only with a stored user.
  await jest.advanceTimersByTimeAsync(9_999);
  expect(seen.ready).toBe(false);
  await jest.advanceTimersByTimeAsync(1);
  expect(seen).toEqual({ user: bia, ready: true });
});

test.each([
  ['SIGNED_IN', bia, bia],
  ['INITIAL_SESSION', null, ana],
  ['SIGNED_OUT', null, null],
])('after the event %s with %o the user is %o', (event, eventUser, user) => {
  expect(nextUserOnAuthEvent(event, eventUser, ana)).toBe(user);
});
