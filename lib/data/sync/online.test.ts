/*
 * Checks that the probe which runs while offline restores the online flag and asks for one sync by
 * itself.
 */
import { isOnline, setNetFromSync } from './online';
import { setSyncRequester } from './syncers';

jest.mock('./backend', () => ({ renewAgain: () => undefined }));

test('what waits is sent as soon as the backend answers again, whatever the live channel has noticed', async () => {
  jest.useFakeTimers();
  const answer = jest.spyOn(global, 'fetch').mockRejectedValueOnce(new TypeError('fetch failed'));
  answer.mockResolvedValue(new Response());
  const requestSync = jest.fn();
  setSyncRequester(requestSync);
  // Starts the 20-second probe, so the fake timers must already be in place. The tick at 20 s is
  // rejected, the one at 40 s answered.
  setNetFromSync({ ok: false, offline: true });

  await jest.advanceTimersByTimeAsync(20_000);
  expect([isOnline(), requestSync.mock.calls.length]).toEqual([false, 0]);
  await jest.advanceTimersByTimeAsync(20_000);
  expect([isOnline(), requestSync.mock.calls.length]).toEqual([true, 1]);
  jest.useRealTimers();
});
