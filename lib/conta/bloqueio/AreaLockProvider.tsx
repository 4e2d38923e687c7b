import {
  createContext,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useState,
  useSyncExternalStore,
  type PropsWithChildren,
} from 'react';

import { areasShownAt } from '@/lib/home/routes';
import { AREA_LABEL, type WorkArea } from '@/lib/theme/areas';
import { authenticate, biometricAvailable, NO_BIOMETRICS, type Biometrics } from '@/native/biometrics';
import { onForeground } from '@/native/foreground';

import { useAuth } from '../AuthProvider';
import { readStoredSession } from '../readStoredSession';

import { emptyLock, modeOf, type AreaLockEntry, type AreaLockState } from './areaLock';
import { resetAtSignIn, settleReset } from './lockStore';
import { createUserLock, type LockSnapshot } from './userLock';

interface AreaLock extends LockSnapshot {
  /** False while nobody is signed in. */
  ready: boolean;
  bio: Biometrics;
  /** Would the area ask for its PIN or biometrics now? */
  isLocked: (area: WorkArea) => boolean;
  /** Opens the gates of these areas on the screen on show, which counts as theirs until it is left. */
  ask: (areas: WorkArea[]) => void;
  save: (state: AreaLockState) => Promise<void>;
  setupBio: (area: WorkArea) => Promise<AreaLockEntry | null>;
  verifyBio: (area: WorkArea) => Promise<boolean>;
  markUnlocked: (area: WorkArea) => void;
  /** Signs out; the next sign-in of this account finds the area without its lock. */
  forgot: (area: WorkArea) => Promise<void>;
}

const AreaLockContext = createContext<AreaLock>({
  state: emptyLock(),
  gated: null,
  locked: [],
  ready: false,
  bio: NO_BIOMETRICS,
  isLocked: () => false,
  ask: () => undefined,
  save: async () => undefined,
  setupBio: async () => null,
  verifyBio: async () => false,
  markUnlocked: () => undefined,
  forgot: async () => undefined,
});

/**
 * The locks of the work areas. Whatever shows something of another area than its own leaves it out while that one is
 * locked, be it a card, a search result or an answer:
 *
 *   const { isLocked } = useAreaLock();
 *   const bills = isLocked('pessoal') ? [] : openBills;
 *
 * On the phone's home screen nobody is ever asked for a PIN. There an area counts as locked whenever it has a lock:
 * `modeOf(state, area) !== 'off'`.
 */
export const useAreaLock = (): AreaLock => useContext(AreaLockContext);

/** `path` is the address of the screen on show. */
export function AreaLockProvider({ path, children }: PropsWithChildren<{ path: string }>) {
  const { user, signOut } = useAuth();
  const userId = user?.id ?? null;
  const lock = useMemo(() => createUserLock(userId), [userId]);
  const shown = useSyncExternalStore(lock.subscribe, lock.snapshot);
  const [bio, setBio] = useState(NO_BIOMETRICS);

  // Before anything is painted: no screen of a locked area shows for a moment.
  useLayoutEffect(() => lock.enter(...areasShownAt(path)), [lock, path]);
  useEffect(() => onForeground((active) => (active ? lock.comeBack() : lock.leaveApp())), [lock]);
  useEffect(() => {
    if (!userId) return;
    void settleReset(userId);
    void biometricAvailable().then(setBio);
  }, [userId]);

  const value = useMemo(
    (): AreaLock => ({
      ...shown,
      ready: userId !== null,
      bio,
      isLocked: lock.isLocked,
      ask: (areas) => lock.enter(...new Set([...areasShownAt(path), ...areas])),
      save: lock.save,
      setupBio: async (area) =>
        (await authenticate(`Confirme para proteger ${AREA_LABEL[area]}`)) ? { mode: 'bio' } : null,
      verifyBio: async (area) =>
        modeOf(shown.state, area) === 'bio' && (await authenticate(`Desbloquear ${AREA_LABEL[area]}`)),
      markUnlocked: lock.unlock,
      async forgot(area) {
        if (!userId) return;
        await signOut();
        // Who is still signed in, because the device kept the login, has proved nothing.
        if (!(await readStoredSession())) await resetAtSignIn(userId, area);
      },
    }),
    [shown, userId, bio, lock, path, signOut],
  );
  return <AreaLockContext value={value}>{children}</AreaLockContext>;
}
