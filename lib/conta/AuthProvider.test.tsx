import { fireEvent, render, screen } from '@testing-library/react';

import { authStorage } from '@/lib/data/authStorage';
import { keyValue } from '@/native/keyValue';
import { settings } from '@/native/settings';

import { AuthProvider, useAuth } from './AuthProvider';
import { sessionKey } from './session';

const key = sessionKey(settings.backend)!;

function Person() {
  const { user, ready, signOut } = useAuth();
  return (
    <button onClick={() => void signOut()}>{ready ? (user?.identifier ?? 'nobody') : 'starting'}</button>
  );
}

const open = () =>
  render(
    <AuthProvider>
      <Person />
    </AuthProvider>,
  );

test('signing out without a network lasts: the next start finds nobody, but offers the address', async () => {
  globalThis.fetch = jest.fn(() => Promise.reject(new TypeError('Failed to fetch')));
  const expires_at = Math.floor(Date.now() / 1000) + 3600;
  const user = { id: 'ana', email: 'ana@x.com' };
  await authStorage.setItem(
    key,
    JSON.stringify({ access_token: 'a.b.c', refresh_token: 'r', expires_at, user }),
  );

  const first = open();
  fireEvent.click(await screen.findByText('ana@x.com'));
  await screen.findByText('nobody');
  expect(await authStorage.getItem(key)).toBeNull();

  first.unmount();
  open();
  await screen.findByText('nobody');
  expect(keyValue.get('last_email')).toBe('ana@x.com');
});
