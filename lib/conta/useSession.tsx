import { useCallback, useEffect, useState } from 'react';

import { backend } from '@/lib/data/sync/backend';
import { messageOf } from '@/lib/data/sync/netError';
import { onLink, openingLink } from '@/native/links';

import { sessionIdOf } from './accessToken';
import { authError } from './authError';
import { parseAuthUrl, type AuthLink } from './authLink';
import { boot, nextUserOnAuthEvent } from './boot';
import { isPasswordLost, setFirstPassword } from './firstPassword';
import { followAuthLink, otherAccountOf, type OtherAccount } from './followAuthLink';
import { readStoredSession } from './readStoredSession';
import { toUser, type AuthUser } from './session';
import { endSession } from './signOut';

/** A link that waits for the word of who is signed in here. */
export interface LinkQuestion extends OtherAccount {
  answer(follow: boolean): void;
}

/** A new password is to be chosen. In a browser the sign-in page that learns of it makes way for the app. */
let recoveryOpen = false;

/** Who is signed in, from the stored session, the service's word and the links that sign in. */
export function useSession() {
  const [user, setUser] = useState<AuthUser | null>(null);
  const [ready, setReady] = useState(false);
  const [recovering, showRecovering] = useState(recoveryOpen);
  const [lastLinkError, setLastLinkError] = useState('');
  const [linkQuestion, setLinkQuestion] = useState<LinkQuestion | null>(null);

  const setRecovering = useCallback((next: boolean) => {
    recoveryOpen = next;
    showRecovering(next);
  }, []);

  useEffect(() => {
    let recovery: string | null = null;
    const follow = async (address: string | null) => {
      const link = parseAuthUrl(address ?? '');
      if (!link || (await isInPlace(link))) return;
      const enter = async () => {
        if (link.type === 'recovery') recovery = sessionIdOf(link.access_token ?? '');
        const { error } = await followAuthLink(link);
        if (error) setLastLinkError(error);
        else if (link.type === 'signup' && (await isPasswordLost(backend.auth))) setRecovering(true);
      };
      try {
        const other = await otherAccountOf(link);
        if (!other) return await enter();
        const answer = (follow: boolean) => {
          setLinkQuestion(null);
          if (follow) void enter();
        };
        setLinkQuestion({ ...other, answer });
      } catch (error) {
        setLastLinkError(authError(messageOf(error)));
      }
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
  }, [setRecovering]);

  const signOut = useCallback(async () => {
    await endSession();
    setUser(null);
    setRecovering(false);
    setLastLinkError('');
  }, [setRecovering]);

  const endRecovery = () => setRecovering(false);
  return { user, ready, recovering, lastLinkError, linkQuestion, endRecovery, signOut };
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
