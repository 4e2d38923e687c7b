/*
 * Reads the session that the backend client left on this device, or null where the backend's
 * address is not valid.
 */
import { authStorage } from '@/lib/data/account/authStorage';
import { settings } from '@/native/settings';

import { sessionKey, storedSession } from './session';

export const SESSION_KEY = sessionKey(settings.backend);

export async function readStoredSession() {
  return SESSION_KEY ? storedSession(await authStorage.getItem(SESSION_KEY)) : null;
}
