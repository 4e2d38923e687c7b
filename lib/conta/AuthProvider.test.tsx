/*
 * Mounts the provider around a small component that prints its state as text, and checks what
 * becomes of a kept session on signing out and when a recovery link opens the app. Sessions are
 * written straight into the auth storage before the provider mounts. Each test replaces fetch, so
 * no request reaches a network.
 */
import type { User } from '@supabase/supabase-js';
import { fireEvent, render, screen } from '@testing-library/react';

import { authStorage } from '@/lib/data/account/authStorage';
import { backend } from '@/lib/data/sync/backend';
import { keyValue } from '@/native/keyValue';
import { openingLink } from '@/native/links';
import { settings } from '@/native/settings';

import { AuthProvider, useAuth } from './AuthProvider';
import { SESSION_WAIT_MS } from './boot';
import { sessionKey } from './session';

// No link opens the app unless a test queues one. The listener for later links never fires, and
// unsubscribing from it does nothing.
jest.mock('@/native/links', () => ({
  openingLink: jest.fn(async () => null),
  onLink: () => () => undefined,
}));

const key = sessionKey(settings.backend)!;

/**
 * Shows "starting" until ready, then the identifier or "nobody", with ", without password" added
 * while recovering. An open link question takes the place of the sign-out button until it is
 * answered.
 */
function Person() {
  const { user, ready, recovering, signOut, linkQuestion } = useAuth();
  if (linkQuestion) {
    const { mine, theirs, answer } = linkQuestion;
    return (
      <>
        <p>{`${mine} → ${theirs}`}</p>
        <button onClick={() => answer(false)}>Continuar aqui</button>
      </>
    );
  }
  return (
    <button onClick={() => void signOut()}>
      {ready ? (user?.identifier ?? 'nobody') + (recovering ? ', without password' : '') : 'starting'}
    </button>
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
  // In seconds, not milliseconds, and an hour ahead, so that the kept session counts as still
  // valid.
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

  // Mounting again stands for the next start of the app: the state in memory is gone, and just the
  // storage carries over.
  first.unmount();
  open();
  await screen.findByText('nobody');
  expect(keyValue.get('last_email')).toBe('ana@x.com');
});

/**
 * Shaped like a JWT, but with a signature that proves nothing. The session_id in the middle part
 * tells one sign-in from another.
 */
const token = (session_id: string, exp = Date.now() / 1000 + 3600) =>
  [{ alg: 'HS256', typ: 'JWT' }, { session_id, exp }, 'signature']
    .map((part) => btoa(JSON.stringify(part)).replaceAll('=', ''))
    .join('.');

const openByRecovery = (access_token: string) => {
  const link = `velmora://redefinir-senha#access_token=${access_token}&refresh_token=r&type=recovery`;
  jest.mocked(openingLink).mockResolvedValueOnce(link);
  open();
};

test('a made-up link to recover the password lets nobody change that of the person signed in', async () => {
  // Never settles, so no answer ever confirms the link. The text looked for below must match in
  // full, which also rules out ", without password".
  globalThis.fetch = jest.fn(() => new Promise<never>(() => undefined));
  await keepSession(token('s1'));
  openByRecovery(token('s2'));
  await screen.findByText('ana@x.com', {}, { timeout: 2 * SESSION_WAIT_MS });
});

test('a link into another account changes nobody’s login before they have said so', async () => {
  globalThis.fetch = offline();
  const user = { id: 'bia', email: 'bia@x.com' } as User;
  jest.spyOn(backend.auth, 'getUser').mockResolvedValueOnce({ data: { user }, error: null });
  await keepSession(token('s1'));
  openByRecovery(token('s2'));
  await screen.findByText('ana@x.com → bia@x.com');
  const before = await authStorage.getItem(key);
  fireEvent.click(screen.getByText('Continuar aqui'));
  await screen.findByText('ana@x.com');
  // Compared as stored text: declining must not even rewrite the session.
  expect(await authStorage.getItem(key)).toBe(before);
});

test('the link of the session in place is not used a second time', async () => {
  const send = (globalThis.fetch = offline());
  await keepSession(token('s1'));
  // Same session id as the kept one, but an exp of 1 lies in 1970, so taking this token over would
  // call for a refresh.
  openByRecovery(token('s1', 1));
  await screen.findByText('ana@x.com');
  const asked = send.mock.calls.map(([address]: unknown[]) => String(address));
  expect(asked.filter((address) => /token|user/.test(address))).toEqual([]);
});
