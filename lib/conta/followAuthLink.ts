import { backend } from '@/lib/data/sync/backend';

import { authError } from './authError';
import type { AuthLink } from './authLink';
import { readStoredSession } from './readStoredSession';
import { toUser } from './session';

/** Two addresses: who is signed in here, and whom a link would sign in. */
export interface OtherAccount {
  mine: string;
  theirs: string;
}

/**
 * Whom a link would put in the place of who is signed in. Anybody can send somebody a link into an account of their
 * own, and read there what is typed next. The service says whose it is: what a link tells of itself can be made up.
 */
export async function otherAccountOf({ access_token }: AuthLink): Promise<OtherAccount | null> {
  const mine = access_token ? toUser(await readStoredSession().catch(() => null)) : null;
  if (!mine) return null;
  const { data, error } = await backend.auth.getUser(access_token);
  if (error) throw error;
  const theirs = toUser(data);
  return theirs && theirs.id !== mine.id ? { mine: mine.identifier, theirs: theirs.identifier } : null;
}

/** Signs in with what a link brings; the user then arrives by the client's events. */
export async function followAuthLink(link: AuthLink): Promise<{ error?: string }> {
  if (link.error) return { error: authError(link.error) };
  const { access_token, refresh_token, code } = link;
  if (access_token && refresh_token) {
    const { error } = await backend.auth.setSession({ access_token, refresh_token });
    return error ? { error: authError(error.message) } : {};
  }
  if (!code) return {};
  const { error } = await backend.auth.exchangeCodeForSession(code);
  return error ? { error: authError(error.message) } : {};
}
