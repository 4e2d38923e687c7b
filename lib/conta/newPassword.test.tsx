/*
 * Checks that the error code 'same_password' gets a message of its own.
 */
import { AuthApiError } from '@supabase/supabase-js';

import { backend } from '@/lib/data/sync/backend';

import { setPassword } from './newPassword';

test('the password in use, chosen once more, is told as such and not as a weak one', async () => {
  // setPassword looks for breaches before it updates; with requests failing, that check must still
  // let the password through to updateUser.
  globalThis.fetch = jest.fn(() => Promise.reject(new TypeError('Failed to fetch')));
  const message = 'New password should be different from the old password.';
  const error = new AuthApiError(message, 422, 'same_password');
  jest.spyOn(backend.auth, 'updateUser').mockResolvedValue({ data: { user: null }, error });
  expect(await setPassword('girassol-42')).toEqual({ error: 'A nova senha precisa ser diferente da atual.' });
});
