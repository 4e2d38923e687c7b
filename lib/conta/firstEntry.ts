import { readStoredSession } from './readStoredSession';

interface Times {
  confirmed_at?: string | undefined;
  last_sign_in_at?: string | undefined;
}

/** Whether an account was opened for the first time by the very sign-in that it has. Both times are the service's. */
export const isFirstEntry = ({ confirmed_at, last_sign_in_at }: Times): boolean =>
  Math.abs(Date.parse(confirmed_at ?? '') - Date.parse(last_sign_in_at ?? '')) < 60_000;

/** Whether the account signed in here was made just now, and so has nothing anywhere else. */
export async function isNewAccount(userId: string): Promise<boolean> {
  const user = (await readStoredSession().catch(() => null))?.user;
  return user?.id === userId && isFirstEntry(user);
}
