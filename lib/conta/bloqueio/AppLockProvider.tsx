import {
  createContext,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  type PropsWithChildren,
} from 'react';

import { authenticate, biometricAvailable, NO_BIOMETRICS, type Biometrics } from '@/native/biometrics';
import { hideInRecents } from '@/native/display';
import { onForeground } from '@/native/foreground';

import { useAuth } from '../AuthProvider';

import { APP_LOCK_OFF, isLockDue, keepAppLock, readAppLock, type AppLockPrefs } from './appLock';

interface AppLock {
  prefs: AppLockPrefs;
  setPrefs: (change: Partial<AppLockPrefs>) => void;
  available: Biometrics;
  /** The whole app hides behind the cover. */
  covered: boolean;
  /** Asks for finger or face once more. */
  check: () => void;
  /** The way out for those who can't: signs out. */
  signInAgain: () => void;
}

const AppLockContext = createContext<AppLock>({
  prefs: APP_LOCK_OFF,
  setPrefs: () => undefined,
  available: NO_BIOMETRICS,
  covered: false,
  check: () => undefined,
  signInAgain: () => undefined,
});

export const useAppLock = (): AppLock => useContext(AppLockContext);

export function AppLockProvider({ children }: PropsWithChildren) {
  const { user, signOut } = useAuth();
  const [prefs, show] = useState(readAppLock);
  const [available, setAvailable] = useState(NO_BIOMETRICS);
  /** Since when the app is locked; null while it is open. */
  const [lockedAt, setLockedAt] = useState(() => (prefs.biometric ? Date.now() : null));
  const covered = lockedAt !== null && user !== null && prefs.biometric;
  /** The phone's own prompt may lead out of the app for a moment: that is no departure. */
  const asking = useRef(false);

  useEffect(() => void biometricAvailable().then(setAvailable), []);
  useEffect(() => void hideInRecents(prefs.biometric), [prefs.biometric]);

  const check = useCallback(() => {
    if (asking.current) return;
    asking.current = true;
    void authenticate().then((isOwner) => {
      asking.current = false;
      if (isOwner) setLockedAt(null);
    });
  }, []);
  useEffect(() => {
    if (covered) check();
  }, [covered, lockedAt, check]);

  useEffect(() => {
    if (!prefs.biometric) return;
    let left: number | null = null;
    return onForeground((active) => {
      if (asking.current) return;
      const now = Date.now();
      if (active && left !== null && isLockDue(prefs, left, now)) setLockedAt(now);
      left = active ? null : now;
    });
  }, [prefs]);

  const value = useMemo(
    (): AppLock => ({
      prefs,
      setPrefs: (change) => {
        const next = { ...prefs, ...change };
        show(next);
        void keepAppLock(next);
      },
      available,
      covered,
      check,
      // Only then open: until nobody is signed in any more, the cover stays.
      signInAgain: () =>
        void signOut().then(
          () => setLockedAt(null),
          () => undefined,
        ),
    }),
    [prefs, available, covered, check, signOut],
  );
  return <AppLockContext value={value}>{children}</AppLockContext>;
}
