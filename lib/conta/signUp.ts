import { backend } from '@/lib/data/sync/backend';
import { backTo } from '@/native/links';

import { authError } from './authError';
import { pwnedTimes, PWNED_MSG } from './breaches';
import { enterWith } from './firstPassword';
import { WRONG_CODE, type Outcome } from './signIn';

/** A new account. `exists` means that the address has one; `needsConfirm`, that a code is on its way there. */
export async function signUpPassword(
  email: string,
  password: string,
): Promise<Outcome & { exists?: true; needsConfirm?: boolean }> {
  if (await pwnedTimes(password)) return { error: PWNED_MSG };
  enterWith(email, password);
  const { data, error } = await backend.auth.signUp({
    email: email.trim(),
    password,
    options: { emailRedirectTo: backTo(), data: { has_password: true } },
  });
  if (error) return { error: authError(error.message) };
  // To a stranger the service does not say that the address is taken; it gives a user who can't sign in.
  if (data.user && !data.user.identities?.length) return { exists: true };
  return { needsConfirm: !data.session };
}

export async function verifySignup(email: string, code: string): Promise<Outcome> {
  const { error } = await backend.auth.verifyOtp({ email: email.trim(), token: code, type: 'signup' });
  return error ? { error: WRONG_CODE } : {};
}
