/*
 * Opens the same account twice, as an app that is closed and started again, and follows whether it
 * still waits for its data. Both openings share one database file and one map of entries, so the
 * second finds what the first has kept. The backend is replaced by a single answer that each
 * opening sets beforehand.
 */
import { renderHook, waitFor } from '@testing-library/react';

import { makeFullBackup } from '@/lib/data/backup/makeBackup';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';

import type { SyncRun } from './syncState';
import { useArrival } from './useArrival';

/**
 * Jest lifts the mock above this line and lets its factory use outer names only when they begin
 * with `mock`.
 */
const mockAnswer = jest.fn<Promise<object>, []>();
jest.mock('./backend', () => ({
  backend: {
    from: () => ({ select: () => ({ eq: () => ({ maybeSingle: mockAnswer }) }) }),
    auth: { getSession: async () => ({ data: { session: { user: { id: 'ana' } } }, error: null }) },
  },
}));

const run = (offline: boolean): SyncRun => ({ ok: !offline, offline, pushed: 0, pulled: 0, at: 1 });

test('a new phone knows that more is coming, also when it is opened offline, and makes no backup of a part', async () => {
  const [file, entries] = [await memoryFile(), new Map<string, string>()];
  const open = async () => {
    const account = await openAccount('ana', file, entries);
    const hook = renderHook((last: SyncRun | null) => useArrival(account, last), {
      initialProps: null as SyncRun | null,
    });
    return { account, ...hook };
  };
  mockAnswer.mockResolvedValueOnce({ data: { onboarded: true }, error: null });
  const first = await open();
  await waitFor(() => expect(first.result.current).toBe(true));
  first.unmount();

  // The question fails this time, so only the stored mark can make the hook say true.
  mockAnswer.mockRejectedValueOnce(new TypeError('fetch failed'));
  const { account, result, rerender } = await open();
  rerender(run(true));
  expect(result.current).toBe(true);
  await expect(makeFullBackup(account)).rejects.toThrow('ainda estão chegando');
  // A run with a connection ends the waiting and removes the mark, which lets the backup through.
  rerender(run(false));
  expect(result.current).toBe(false);
  expect(await makeFullBackup(account)).toMatchObject({ clients: [] });
});
