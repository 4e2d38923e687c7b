/*
 * Mounts the automatic backup with a mocked cloud and fake timers, and counts uploads as the sync
 * state and the clock move on.
 */
import { act, render } from '@testing-library/react';

import { AccountContext, type Account } from '@/lib/data/account';
import { createOperations } from '@/lib/data/records/operations';
import { createStore } from '@/lib/data/records/store';
import { SyncContext, type SyncRun } from '@/lib/data/sync/syncState';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';

import { AutoBackup } from './AutoBackup';

/**
 * Jest lifts the mock factories above the imports, and lets them refer to outer variables whose
 * names start with `mock`.
 */
const mockUpload = jest.fn(async () => ({ error: null }));
jest.mock('@/lib/conta/AuthProvider', () => ({ useAuth: () => ({ user: { id: 'ana' } }) }));
jest.mock('@/lib/data/sync/backend', () => ({
  backend: {
    storage: { from: () => ({ upload: mockUpload, list: async () => ({ data: [], error: null }) }) },
  },
}));

const RUN: SyncRun = { ok: true, pushed: 0, pulled: 0, at: 1 };

function shown(account: Account, lastSync: SyncRun | null) {
  const state = { lastSync, pendingCount: 0, live: 'off' } as const;
  return (
    <AccountContext value={account}>
      <SyncContext value={state}>
        <AutoBackup />
      </SyncContext>
    </AccountContext>
  );
}

test('a new phone copies nothing to the cloud before it has everything; then once a week', async () => {
  const account = await openAccount('ana', await memoryFile());
  // An account without clients and appointments is not copied, so one record is needed.
  await createOperations(createStore(account)).saveClient({ name: 'Ana', phone: '' });
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

  // With a failed sync and none noted before, the 30-second timer isn't even started.
  const { rerender, unmount } = render(shown(account, { ...RUN, ok: false }));
  await pass(120_000);
  expect(mockUpload).not.toHaveBeenCalled();
  rerender(shown(account, RUN));
  // The wait counts from the good sync: nothing at 29 seconds, one upload by 31.
  await pass(29_000);
  expect(mockUpload).not.toHaveBeenCalled();
  await pass(2_000);
  expect(mockUpload).toHaveBeenCalledTimes(1);

  unmount();
  render(shown(account, RUN));
  // Mounting again starts a new timer, but the upload just noted makes the next one due in a week.
  await pass(60_000);
  expect(mockUpload).toHaveBeenCalledTimes(1);
});
