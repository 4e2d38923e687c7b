import { authStorage } from '@/lib/data/account/authStorage';
import { backend } from '@/lib/data/sync/backend';

import { readStoredSession, SESSION_KEY } from './readStoredSession';

/**
 * Ends the session. The client alone would keep it while the service can't be reached, and the next start would sign
 * the person in again: so the device forgets first, and the service is told as far as it hears. The person's other
 * devices stay signed in.
 */
export async function endSession(): Promise<void> {
  const session = await readStoredSession().catch(() => null);
  if (SESSION_KEY) await authStorage.removeItem(SESSION_KEY);
  if (session?.access_token) void backend.auth.admin.signOut(session.access_token, 'local');
  void announce();
}

/**
 * With nothing stored, a sign-out only tells the listeners. After a start without a network the client may be busy
 * with the old session for a while, and by then someone else may have signed in.
 */
async function announce(): Promise<void> {
  await backend.auth.initialize();
  if (!(await readStoredSession())) await backend.auth.signOut({ scope: 'local' });
}
