import { act, fireEvent, render, screen } from '@testing-library/react';

import { AccountContext } from '@/lib/data/account';
import { setNetFromSync } from '@/lib/data/sync/online';
import { openAccount } from '@/lib/data/testing/account';
import { memoryFile } from '@/lib/data/testing/sql';
import { ToastContext, type ToastOptions } from '@/lib/toast/useToast';

import { ProfileProvider, useProfile } from './ProfileProvider';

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
  render(
    <AccountContext value={account}>
      <ToastContext value={toast}>
        <ProfileProvider>
          <Name />
        </ProfileProvider>
      </ToastContext>
    </AccountContext>,
  );
  await act(async () => void (await account.sql.all('select 1')));
  return { toasts, sql: account.sql };
}

const text = () => screen.getByRole('button').textContent;

test.each([
  ['gives no answer', 25_000, () => undefined],
  ['is found to be out of reach', 2000, () => setNetFromSync({ ok: false, offline: true })],
])('a new phone whose backend %s waits %i ms', async (_name, wait, find) => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  await show();
  act(() => jest.advanceTimersByTime(wait - 1));
  expect(text()).toBe('nobody, asking');
  act(find);
  act(() => jest.advanceTimersByTime(1));
  expect(text()).toBe('nobody, known');
  act(() => setNetFromSync({ ok: true }));
  jest.useRealTimers();
});

test('a change that the phone did not keep is told, and can be written again', async () => {
  const { toasts, sql } = await show();
  const full = jest.spyOn(sql, 'transaction').mockRejectedValueOnce(new Error('full'));
  await act(async () => void fireEvent.click(screen.getByRole('button')));
  expect(text()).toBe('Ana, asking');
  const kept = () => sql.all<{ name: string }>("select data ->> 'name' as name from documents");
  expect([toasts.length, await kept()]).toEqual([1, []]);

  await act(async () => toasts[0]?.action?.onPress());
  expect(await kept()).toEqual([{ name: 'Ana' }]);
  full.mockRestore();
});
