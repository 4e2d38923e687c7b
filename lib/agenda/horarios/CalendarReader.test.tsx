/*
 * Checks when `CalendarReader` reads the external calendar again, with the reading mocked and
 * syncs played at chosen hours.
 */
import { act, render } from '@testing-library/react';

import { SyncContext } from '@/lib/data/sync/syncState';

import { CalendarReader } from './CalendarReader';
import { autoSyncIcs } from './externalCalendar';

jest.mock('./externalCalendar', () => ({ STALE_AFTER: 3 * 3_600_000, autoSyncIcs: jest.fn() }));
const HOUR = 3_600_000;

test('the other calendar is read again with the first sync after three hours', async () => {
  const read = jest.mocked(autoSyncIcs);
  const at = (hour: number, ok = true) => (
    <SyncContext
      value={{ lastSync: { ok, pushed: 0, pulled: 0, at: hour * HOUR }, pendingCount: 0, live: 'off' }}
    >
      <CalendarReader />
    </SyncContext>
  );
  // Another phone had read it at six.
  read.mockResolvedValueOnce(6 * HOUR).mockResolvedValue(10 * HOUR);
  const { rerender } = render(at(8));
  // Lets the mocked read settle before the next sync arrives.
  await act(async () => undefined);
  const counts = [];
  // After the read of six, 8.5 is too early, 10 fails and then succeeds. That read answers ten, so
  // 12 is too early and 13.5 reads again.
  for (const [hour, ok] of [[8.5], [10, false], [10], [12], [13.5]] as const) {
    rerender(at(hour, ok));
    await act(async () => undefined);
    counts.push(read.mock.calls.length);
  }
  expect(counts).toEqual([1, 1, 2, 2, 3]);
});
