import type { SignInMethod } from './accessToken';

const DAY = 24 * 60 * 60;

/** A sign-in to note among the usage events, with the key that tells it from others; null when there is nothing new. */
export function loginToRecord(
  signIn: SignInMethod | null,
  lastKey: string | null,
  now: number,
): { method: string; key: string } | null {
  if (!signIn?.method || signIn.method === 'token_refresh') return null;
  const key = `${signIn.method}:${signIn.at}`;
  return key === lastKey || now - signIn.at > DAY ? null : { method: signIn.method, key };
}
