import { act, fireEvent, render, screen } from '@testing-library/react';

import { AccountContext, type Account } from '@/lib/data/account';
import { createClock } from '@/lib/data/clock';
import { setNetFromSync } from '@/lib/data/sync/online';
import { memoryKeys } from '@/lib/data/testing/account';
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

async function show(keys = memoryKeys()) {
  const account = { userId: 'ana', keys, clock: createClock() } as Account;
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
  return toasts;
}

const text = () => screen.getByRole('button').textContent;

test.each([
  ['gives no answer', 25_000, () => undefined],
  ['is found to be out of reach', 2000, () => setNetFromSync({ ok: false, offline: true })],
])('a new phone whose backend %s waits %i ms', async (_name, wait, find) => {
  jest.useFakeTimers();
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
  const keys = memoryKeys();
  const full = jest.spyOn(keys, 'set').mockRejectedValueOnce(new Error('full'));
  const toasts = await show(keys);
  await act(async () => void fireEvent.click(screen.getByRole('button')));
  expect(text()).toBe('Ana, asking');
  expect([toasts.length, keys.get('profile')]).toEqual([1, null]);

  await act(async () => toasts[0]?.action?.onPress());
  expect(JSON.parse(keys.get('profile')!)).toMatchObject({ name: 'Ana' });
  full.mockRestore();
});
