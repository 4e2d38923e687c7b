/*
 * Signs a person in by one-time code, by password or through Google, and reports refusals as an
 * Outcome. contactOf turns the typed identifier into the e-mail or phone fields that the backend
 * calls take. requestCode comes before verifyCode with the same identifier; a password sign-in
 * ends in one call unless the address is unconfirmed. The Google way leaves through a page and
 * comes back as a link that followAuthLink completes.
 */
import { backend } from '@/lib/data/sync/backend';
import { backTo } from '@/native/links';
import { openSignInPage } from '@/native/signInPage';

import { authError } from './authError';
import { parseAuthUrl } from './authLink';
import { contactOf } from './contact';
import { enterWith } from './firstPassword';
import { followAuthLink } from './followAuthLink';

/** A refusal comes back as a text for the person; nothing here throws for one. */
export interface Outcome {
  error?: string;
}

export const WRONG_CODE = 'Código inválido ou expirado.';

/** Sends a one-time code by e-mail, or by SMS to anything that is no e-mail address. */
export async function requestCode(identifier: string): Promise<Outcome & { needsCode: boolean }> {
  const who = contactOf(identifier);
  enterWith(identifier, null);
  const { error } = await backend.auth.signInWithOtp(
    'email' in who ? { ...who, options: { emailRedirectTo: backTo() } } : who,
  );
  return error ? { needsCode: false, error: authError(error.message) } : { needsCode: true };
}

export async function verifyCode(identifier: string, code: string): Promise<Outcome> {
  const who = contactOf(identifier);
  const { error } = await backend.auth.verifyOtp(
    'email' in who ? { ...who, token: code, type: 'email' } : { ...who, token: code, type: 'sms' },
  );
  return error ? { error: WRONG_CODE } : {};
}

/** Whoever has not confirmed the address yet gets a new code for that instead. */
export async function signInPassword(
  identifier: string,
  password: string,
): Promise<Outcome & { unconfirmed?: true; resent?: boolean }> {
  const who = contactOf(identifier);
  const { error } = await backend.auth.signInWithPassword({ ...who, password });
  if (!error) return {};
  // Only an e-mail address can go on to the resend. The test reads the service's message, so a
  // change in that wording would turn this case into a plain refusal.
  if (!('email' in who) || !/email not confirmed/i.test(error.message))
    return { error: authError(error.message) };
  // Reached only for an unconfirmed address: other refusals have returned above, without the
  // password being handed on.
  enterWith(identifier, password);
  const options = { emailRedirectTo: backTo() };
  const again = await backend.auth.resend({ type: 'signup', email: who.email, options });
  return { unconfirmed: true, resent: !again.error };
}

export async function signInGoogle(): Promise<Outcome> {
  const back = backTo('auth-callback');
  // With skipBrowserRedirect the client returns the address instead of going there itself.
  const { data, error } = await backend.auth.signInWithOAuth({
    provider: 'google',
    options: { redirectTo: back, skipBrowserRedirect: true },
  });
  if (!data.url) return { error: authError(error?.message) };
  const link = parseAuthUrl((await openSignInPage(data.url, back)) ?? '');
  // An empty Outcome is no proof of a sign-in: a page that ends without a usable link gives one
  // too.
  return link ? followAuthLink(link) : {};
}
