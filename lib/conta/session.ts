import { amrOf } from './accessToken';

/** Who is signed in. */
export interface AuthUser {
  /** The backend's user id: the key of everything that the account owns. */
  id: string;
  /** The e-mail address, or the phone number of those who sign in by SMS. */
  identifier: string;
  /** Every account lives in the backend; those of a demonstration would not. */
  demo: boolean;
  hasPassword: boolean;
  google: boolean;
}

/** What is read of a session of the sign-in service. */
interface SessionRecord {
  access_token?: string;
  user: {
    id: string;
    email?: string;
    phone?: string;
    confirmed_at?: string;
    last_sign_in_at?: string;
    user_metadata?: { has_password?: unknown };
    app_metadata?: { providers?: unknown };
  };
}

export function toUser(session: SessionRecord | null): AuthUser | null {
  if (!session?.user) return null;
  const { id, email, phone, user_metadata, app_metadata } = session.user;
  const providers = app_metadata?.providers;
  return {
    id,
    identifier: email || phone || '',
    demo: false,
    hasPassword:
      user_metadata?.has_password === true || amrOf(session.access_token ?? '')?.method === 'password',
    google: Array.isArray(providers) && providers.includes('google'),
  };
}

/** Under which name the backend client keeps its session. */
export function sessionKey(backendAddress: string): string | null {
  try {
    return `sb-${new URL(backendAddress).hostname.split('.')[0]}-auth-token`;
  } catch {
    return null;
  }
}

/** The session that the client left on this device, as long as it can still be renewed. */
export function storedSession(text: string | null): SessionRecord | null {
  try {
    const stored = JSON.parse(text ?? '') as { currentSession?: unknown } | null;
    const session = (stored?.currentSession ?? stored) as
      (SessionRecord & { refresh_token?: unknown }) | null;
    const renewable = typeof session?.refresh_token === 'string' && session.refresh_token !== '';
    return renewable && typeof session.user?.id === 'string' ? session : null;
  } catch {
    return null;
  }
}
