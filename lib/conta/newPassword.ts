import { backend } from '@/lib/data/sync/backend';
import { backTo } from '@/native/links';

import { authError } from './authError';
import { pwnedTimes, PWNED_MSG } from './breaches';
import { contactOf } from './contact';
import { WRONG_CODE, type Outcome } from './signIn';

/** Mails a link and a code for a new password. */
export async function sendReset(email: string): Promise<Outcome> {
  const { error } = await backend.auth.resetPasswordForEmail(email.trim(), {
    redirectTo: backTo('redefinir-senha'),
  });
  return error ? { error: authError(error.message) } : {};
}

/** Signs in for a new password; the client announces it as a recovery. */
export async function verifyRecovery(email: string, code: string): Promise<Outcome> {
  const { error } = await backend.auth.verifyOtp({ email: email.trim(), token: code, type: 'recovery' });
  return error ? { error: WRONG_CODE } : {};
}

/** Whoever is signed in shows with the password in use that it is really them. */
export async function confirmPassword(identifier: string, password: string): Promise<Outcome> {
  const { error } = await backend.auth.signInWithPassword({ ...contactOf(identifier), password });
  if (!error) return {};
  const wrong = /invalid login credentials/i.test(error.message);
  return { error: wrong ? 'Senha atual incorreta.' : authError(error.message) };
}

/** `needsNonce`: the sign-in lies far back, so a code was mailed; call again with it. */
export async function setPassword(
  password: string,
  nonce?: string,
): Promise<Outcome & { needsNonce?: true }> {
  if (!nonce && (await pwnedTimes(password))) return { error: PWNED_MSG };
  const { error } = await backend.auth.updateUser({ password, nonce, data: { has_password: true } });
  if (!error) return {};
  // In the service's words the same password sounds like a weak one.
  if (error.code === 'same_password') return { error: authError(error.code) };
  if (nonce || !/reauth|nonce/i.test(error.message)) return { error: authError(error.message) };
  await backend.auth.reauthenticate();
  return { needsNonce: true };
}
