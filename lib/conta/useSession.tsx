import { useCallback, useEffect, useState } from 'react';

import { backend } from '@/lib/data/sync/backend';
import { onLink, openingLink } from '@/native/links';

import { sessionIdOf } from './accessToken';
import { parseAuthUrl, type AuthLink } from './authLink';
import { boot, nextUserOnAuthEvent } from './boot';
import { setFirstPassword } from './firstPassword';
import { followAuthLink } from './followAuthLink';
import { toUser, type AuthUser } from './session';
import { endSession, readStoredSession } from './signOut';

/** Who is signed in, from the stored session, the service's word and the links that sign in. */
export function useSession() {
  const [user, setUser] = useState<AuthUser | null>(null);
  const [ready, setReady] = useState(false);
  const [recovering, setRecovering] = useState(false);
  const [lastLinkError, setLastLinkError] = useState('');

  useEffect(() => {
    let recovery: string | null = null;
    const follow = async (address: string | null) => {
      const link = parseAuthUrl(address ?? '');
      if (!link || (await isInPlace(link))) return;
      if (link.type === 'recovery') recovery = sessionIdOf(link.access_token ?? '');
      const { error } = await followAuthLink(link);
      if (error) setLastLinkError(error);
    };

    const { data } = backend.auth.onAuthStateChange((event, session) => {
      setUser((current) => nextUserOnAuthEvent(event, toUser(session), current));
      // Only the session that the link itself brings: whoever is signed in here still has to know the password.
      const isRecovery = recovery !== null && sessionIdOf(session?.access_token ?? '') === recovery;
      if (isRecovery) recovery = null;
      if (isRecovery || event === 'PASSWORD_RECOVERY') setRecovering(true);
      // Later: the client waits for its listeners before it does anything else.
      setTimeout(() => void setFirstPassword(backend.auth, session?.user));
    });
    const stopBoot = boot(
      async () => {
        // A link that signs in counts before the session that was here.
        await openingLink().then(follow);
        const { data, error } = await backend.auth.getSession();
        if (error && !data.session) throw error;
        return toUser(data.session);
      },
      async () => toUser(await readStoredSession()),
      (next) => {
        setUser(next);
        setReady(true);
      },
    );
    const stopLinks = onLink((link) => void follow(link));
    return () => {
      data.subscription.unsubscribe();
      stopBoot();
      stopLinks();
    };
  }, []);

  const signOut = useCallback(async () => {
    await endSession();
    setUser(null);
    setRecovering(false);
    setLastLinkError('');
  }, []);

  return { user, ready, recovering, lastLinkError, endRecovery: () => setRecovering(false), signOut };
}

/**
 * Android opens an app from the list of recent ones with the link that opened it last. Its tokens are used up by then,
 * and the service would take them for stolen and end the session.
 */
async function isInPlace({ access_token = '' }: AuthLink): Promise<boolean> {
  const id = sessionIdOf(access_token);
  if (!id) return false;
  const current = await readStoredSession().catch(() => null);
  return sessionIdOf(current?.access_token ?? '') === id;
}
