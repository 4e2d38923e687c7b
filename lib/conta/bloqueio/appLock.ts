import { keyValue } from '@/native/keyValue';

/** The lock of the whole app. It belongs to the phone: whoever signs in finds it as it is. */
export interface AppLockPrefs {
  /** Finger or face open the app. */
  biometric: boolean;
  /** Minutes in the background after which the app asks again; 0 asks each time. */
  lockAfterMin: number;
  /** The offer to turn the lock on was answered. */
  asked: boolean;
}

export const LOCK_OPTIONS = [
  [0, 'Sempre'],
  [1, '1 min'],
  [5, '5 min'],
  [15, '15 min'],
  [60, '1 hora'],
] as const;

export const APP_LOCK_OFF: AppLockPrefs = { biometric: false, lockAfterMin: 5, asked: false };

const KEY = 'app_lock';

export function readAppLock(): AppLockPrefs {
  try {
    return { ...APP_LOCK_OFF, ...(JSON.parse(keyValue.get(KEY) ?? '{}') as Partial<AppLockPrefs> | null) };
  } catch {
    return APP_LOCK_OFF;
  }
}

/** What could not be kept counts until the app is closed. */
export const keepAppLock = (prefs: AppLockPrefs): Promise<void> =>
  keyValue.set(KEY, JSON.stringify(prefs)).catch(() => undefined);

/** The app was in the background from `left` on: does it ask now? */
export const isLockDue = ({ lockAfterMin }: AppLockPrefs, left: number, now: number): boolean =>
  now - left >= lockAfterMin * 60_000;
