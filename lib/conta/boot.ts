import type { AuthUser } from './session';

/** The longest that a person with a stored session waits for the network when the app opens. */
export const SESSION_WAIT_MS = 2500;

type User = AuthUser | null;

/** The service's word counts; the stored session stands in when the service could not be asked. */
export const resolveBoot = (sessionUser: User, hadError: boolean, storedUser: User): User =>
  sessionUser ?? (hadError ? storedUser : null);

/** Many events come without a session, the first one offline for instance: only a sign-out takes the user away. */
export function nextUserOnAuthEvent(event: string, eventUser: User, current: User): User {
  if (eventUser) return eventUser;
  return event === 'SIGNED_OUT' ? null : current;
}

/**
 * Finds out who is signed in and calls `open` with it, a second time when the service answers only after the stored
 * session was taken. `lookUp` fails when the service can't be asked. Returns a function that stops it.
 */
export function boot(
  lookUp: () => Promise<User>,
  readStored: () => Promise<User>,
  open: (next: (current: User) => User) => void,
): () => void {
  let settled = false;
  const stored = () => readStored().catch(() => null);

  const timer = setTimeout(async () => {
    const user = await stored();
    if (user && !settled) open(() => user);
  }, SESSION_WAIT_MS);

  const ask = async () => {
    const { user, hadError } = await lookUp().then(
      (found) => ({ user: found, hadError: false }),
      () => ({ user: null, hadError: true }),
    );
    if (settled) return;
    settled = true;
    clearTimeout(timer);
    const next = resolveBoot(user, hadError, hadError ? await stored() : null);
    open((current) => next ?? (hadError ? current : null));
  };
  void ask();

  return () => {
    settled = true;
    clearTimeout(timer);
  };
}
