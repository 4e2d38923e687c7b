import { fireEvent, render, screen } from '@testing-library/react';

import { authStorage } from '@/lib/data/authStorage';
import { keyValue } from '@/native/keyValue';
import { openingLink } from '@/native/links';
import { settings } from '@/native/settings';

import { AuthProvider, useAuth } from './AuthProvider';
import { sessionKey } from './session';

jest.mock('@/native/links', () => ({
  openingLink: jest.fn(async () => null),
  onLink: () => () => undefined,
}));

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

// The client itself reports each request that fails.
beforeEach(() => void jest.spyOn(console, 'error').mockImplementation(() => undefined));

const offline = () => jest.fn(() => Promise.reject(new TypeError('Failed to fetch')));

async function keepSession(access_token: string) {
  const expires_at = Math.floor(Date.now() / 1000) + 3600;
  const user = { id: 'ana', email: 'ana@x.com' };
  await authStorage.setItem(key, JSON.stringify({ access_token, refresh_token: 'r', expires_at, user }));
}

test('signing out without a network lasts: the next start finds nobody, but offers the address', async () => {
  globalThis.fetch = offline();
  await keepSession('a.b.c');

  const first = open();
  fireEvent.click(await screen.findByText('ana@x.com'));
  await screen.findByText('nobody');
  expect(await authStorage.getItem(key)).toBeNull();

  first.unmount();
  open();
  await screen.findByText('nobody');
  expect(keyValue.get('last_email')).toBe('ana@x.com');
});

test('the link of the session in place is not used a second time', async () => {
  const send = (globalThis.fetch = offline());
  const token = (exp: number) =>
    [{ alg: 'HS256', typ: 'JWT' }, { session_id: 's1', exp }, 'signature']
      .map((part) => btoa(JSON.stringify(part)).replaceAll('=', ''))
      .join('.');
  await keepSession(token(Date.now() / 1000 + 3600));
  jest
    .mocked(openingLink)
    .mockResolvedValueOnce(
      `velmora://redefinir-senha#access_token=${token(1)}&refresh_token=old&type=recovery`,
    );
  open();
  await screen.findByText('ana@x.com');
  const asked = send.mock.calls.map(([address]: unknown[]) => String(address));
  expect(asked.filter((address) => /token|user/.test(address))).toEqual([]);
});
