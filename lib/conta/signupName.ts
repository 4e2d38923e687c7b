import { keyValue } from '@/native/keyValue';

import { normEmail } from './email';

const KEY = 'signup_name';

/** Keeps the name typed with a new account until that account has a profile to put it in. */
export const keepSignupName = (email: string, name: string): Promise<void> =>
  keyValue.set(KEY, `${normEmail(email)} ${name.trim()}`);

/** The name that an account was made with, once; empty for every other account. */
export function takeSignupName(identifier?: string): string {
  const [email, ...words] = (keyValue.get(KEY) ?? '').split(' ');
  if (!email || email !== normEmail(identifier)) return '';
  // A name that stays behind could only come back to the same person.
  keyValue.remove(KEY).catch(() => {});
  return words.join(' ');
}
