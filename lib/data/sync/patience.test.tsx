/*
 * Checks how long the backend client waits for different requests, and when it tries again to
 * renew a login. No request leaves the test: the replaced `withinTime` notes each limit and fails
 * as a lost connection would.
 */
import { backend, renewAgain } from './backend';

jest.mock('@/native/settings', () => ({ settings: { backend: 'http://localhost', key: 'key' } }));

/** How long each request may take. */
const mockLimits: number[] = [];
// Jest lifts this call above the imports, and its factory may only use outside variables whose
// names begin with "mock". The list is touched only once a request is made, when it already
// exists.
jest.mock('./withinTime', () => ({
  withinTime: (limit: number) => async () => {
    mockLimits.push(limit);
    throw new TypeError('fetch failed');
  },
}));
beforeEach(() => void mockLimits.splice(0));

test.each<[string, minutes: number, () => PromiseLike<unknown>]>([
  ['a question', 1, () => backend.from('clients').select()],
  ['a procedure', 1, () => backend.rpc('public_profile' as never)],
  ['a file that is sent', 5, () => backend.storage.from('photos').upload('a', new Uint8Array(9))],
  ['a file that is fetched', 5, () => backend.storage.from('photos').download('a')],
  ['a server function', 5, () => backend.functions.invoke('ics-fetch')],
])('%s without an answer is given up after %i minutes', async (_name, minutes, ask) => {
  await ask();
  expect(mockLimits).toEqual([minutes * 60_000]);
});

test('many changes at once have the time that a weak signal needs', async () => {
  // At 8 letters per millisecond, a million letters add 125,000 ms to the basic 60,000, so the
  // limit passes 185,000.
  await backend.from('clients').upsert({ id: 'a', name: 'a'.repeat(1_000_000) } as never);
  expect(mockLimits[0]).toBeGreaterThan(180_000);
});

test('a login that ran out without a signal is renewed as soon as there is one', async () => {
  jest.useFakeTimers();
  const isSent = async () => {
    mockLimits.splice(0);
    const answer = backend.auth.refreshSession({ refresh_token: 'r' });
    // Moves the fake clock on so that waits between attempts can run out; otherwise `answer` might
    // never settle.
    await jest.advanceTimersByTimeAsync(40_000);
    await answer;
    return mockLimits.length > 0;
  };
  const [first, again] = [await isSent(), await isSent()];
  renewAgain();
  expect([first, again, await isSent()]).toEqual([true, false, true]);
  jest.useRealTimers();
});
