/*
 * Checks how a stored record becomes a session, and a session the user that the app knows.
 */
import { sessionKey, storedSession, toUser } from './session';

const user = { id: 'ana', email: 'ana@x.com' };

// A record needs a refresh token that is not empty and an id that is a string, whether they lie at
// the top or under `currentSession`.
test.each([
  [{ refresh_token: 'r', user }, 'ana'],
  [{ currentSession: { refresh_token: 'r', user } }, 'ana'],
  [{ refresh_token: '', user }, undefined],
  [{ refresh_token: 'r', user: { id: 7 } }, undefined],
  [null, undefined],
])('the stored record %o belongs to %s', (record, id) => {
  expect(storedSession(JSON.stringify(record))?.user.id).toBe(id);
});

test('a record that broke off counts as none', () => {
  expect(storedSession('{"refresh_token":"r","us')).toBeNull();
});

test('a user is known by e-mail or phone, and by the ways to sign in', () => {
  const metadata = {
    user_metadata: { has_password: true },
    app_metadata: { providers: ['email', 'google'] },
  };
  expect(toUser({ user: { ...user, ...metadata } })).toEqual({
    id: 'ana',
    identifier: 'ana@x.com',
    demo: false,
    hasPassword: true,
    google: true,
  });
  // The empty address has to give way to the phone number, which `??` would not do.
  expect(toUser({ user: { id: 'bia', email: '', phone: '5511987654321' } })).toMatchObject({
    identifier: '5511987654321',
    hasPassword: false,
    google: false,
  });
});

test('the session lies under the name that the backend client gives it', () => {
  // The first part of the host name goes into the key; an empty address is no URL and gives null.
  expect(sessionKey('https://abc.example.co')).toBe('sb-abc-auth-token');
  expect(sessionKey('')).toBeNull();
});
