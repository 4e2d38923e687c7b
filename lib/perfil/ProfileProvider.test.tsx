/*
 * Renders the provider over an in-memory account and reads its state from the text of one button,
 * whose press also changes the name. The first tests move a fake clock to see when an empty
 * profile counts as known. The last one makes a write fail and repeats it through the toast.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { readStoredSession } from '@/lib/conta/readStoredSession';
import { AccountContext } from '@/lib/data/account';
import { setNetFromSync } from '@/lib/data/sync/online';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { ProfileProvider, useProfile } from './ProfileProvider';

jest.mock('@/lib/conta/readStoredSession', () => ({ readStoredSession: jest.fn() }));

function Name() {
  const { profile, known, update } = useProfile();
  return (
    <button
      onClick={() => update({ name: 'Ana' })}
    >{`${profile.name || 'nobody'}, ${known ? 'known' : 'asking'}`}</button>
  );
}

async function show() {
  const account = await openAccount('ana', await memoryFile());
  const toasts: ToastOptions[] = [];
  const toast = { show: (_message: string, options: ToastOptions = {}) => void toasts.push(options) };
  const { unmount } = render(
    <AccountContext value={account}>
      <ToastContext value={toast}>
        <ProfileProvider>
          <Name />
        </ProfileProvider>
      </ToastContext>
    </AccountContext>,
  );
  // Gives the load that the provider began while rendering time to finish, with the state updates
  // it causes inside act.
  await act(async () => void (await account.sql.all('select 1')));
  return { toasts, sql: account.sql, unmount };
}

const text = () => screen.getByRole('button').textContent;

const NOW = '2027-03-05T12:00:00Z';
const LAST_YEAR = '2026-03-05T12:00:00Z';

test.each([
  ['gives no answer', 25_000, () => undefined],
  ['is found to be out of reach', 2000, () => setNetFromSync({ ok: false, offline: true })],
])(
  'on a new phone whose backend %s a new account waits %i ms, and a business on',
  async (_name, wait, find) => {
    // The three left real let asynchronous work in show() go on while the clock stands still.
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
    // Confirmed at the moment of the last sign-in, the account is new and may begin with an empty
    // profile. Confirmed a year before, it may have a profile on the backend, so it goes on
    // asking.
    for (const [confirmed_at, after] of [
      [NOW, 'nobody, known'],
      [LAST_YEAR, 'nobody, asking'],
    ] as const) {
      const user = { id: 'ana', confirmed_at, last_sign_in_at: NOW };
      jest.mocked(readStoredSession).mockResolvedValue({ user });
      const { unmount } = await show();
      // One millisecond short of the wait, so that a timer that fires too early is caught.
      act(() => jest.advanceTimersByTime(wait - 1));
      expect(text()).toBe('nobody, asking');
      // Going offline runs the provider's effect again: the timer of 25,000 ms is cleared and one
      // of 0 ms set, which the next millisecond fires.
      act(find);
      await act(() => jest.advanceTimersByTimeAsync(1));
      expect(text()).toBe(after);
      // The network state lives outside the component and would outlast it: left offline, the next
      // round would not wait at all.
      act(() => setNetFromSync({ ok: true }));
      unmount();
    }
    jest.useRealTimers();
  },
);

test('a change that the phone did not keep is told, and can be written again', async () => {
  const { toasts, sql } = await show();
  // Only the first transaction fails; the second one reaches the real database.
  const full = jest.spyOn(sql, 'transaction').mockRejectedValueOnce(new Error('full'));
  await act(async () => void fireEvent.click(screen.getByRole('button')));
  // The change shows at once, although it was not written.
  expect(text()).toBe('Ana, asking');
  const kept = () => sql.all<{ name: string }>("select data ->> 'name' as name from documents");
  expect([toasts.length, await kept()]).toEqual([1, []]);

  await act(async () => toasts[0]?.action?.onPress());
  expect(await kept()).toEqual([{ name: 'Ana' }]);
  full.mockRestore();
});
