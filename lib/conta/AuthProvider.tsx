/*
 * Joins the session, the sign-in operations and the Google flag into one context, which screens
 * read through a single hook. The operations are gathered once when the module loads; the session
 * and the flag come from hooks, so their changes reach every reader of the context.
 */
import { createContext, useContext, useEffect, type PropsWithChildren } from 'react';

import { keyValue } from '@/native/keyValue';

import { normEmail } from './email';
import * as newPassword from './newPassword';
import { requestCode, signInGoogle, signInPassword, verifyCode } from './signIn';
import * as signUp from './signUp';
import { useGoogleOffered } from './useGoogleOffered';
import { useSession } from './useSession';

const operations = { requestCode, verifyCode, signInPassword, signInGoogle, ...signUp, ...newPassword };

export type Auth = typeof operations &
  ReturnType<typeof useSession> & {
    googleEnabled: boolean;
    /** Accounts always have their data in the backend, too. */
    cloud: true;
  };

const AuthContext = createContext<Auth | null>(null);

/** Who is signed in, and every way to sign in and out. */
export function useAuth(): Auth {
  const auth = useContext(AuthContext);
  // The context starts as null so that a missing provider fails here, not later at some missing
  // field.
  if (!auth) throw new Error('useAuth needs an AuthProvider around it');
  return auth;
}

export function AuthProvider({ children }: PropsWithChildren) {
  const session = useSession();
  const googleEnabled = useGoogleOffered();
  useRememberedEmail(session.user?.identifier);
  return (
    <AuthContext value={{ ...operations, ...session, googleEnabled, cloud: true }}>{children}</AuthContext>
  );
}

/** The sign-in screen offers the last address again. */
function useRememberedEmail(identifier?: string) {
  useEffect(() => {
    const email = normEmail(identifier);
    // Without an address nothing is written, so signing out keeps the last one. A failed write
    // costs no more than the suggestion.
    if (email) keyValue.ready.then(() => keyValue.set('last_email', email)).catch(() => undefined);
  }, [identifier]);
}
