import { openingLink } from '@/native/links';

import { readStoredSession } from './readStoredSession';

/** Whether an address shows the sign-in page or its terms, and no more: nobody is signed in, nor about to be. */
export async function needsSignIn(pathname: string): Promise<boolean> {
  if (!/^\/(app|login|termos)?$/.test(pathname) || (await openingLink())) return false;
  return !(await readStoredSession().catch(() => null));
}
