import { useCallback, useEffect, useRef, useState } from 'react';
import { useColorScheme } from 'react-native';

import { keyValue } from '@/native/keyValue';

import { coercePrefsWorkspace } from './areas';
import { darkBySchedule, readPrefs, type Prefs } from './prefs';

const PREFS_KEY = 'prefs';
const MINUTE = 60_000;

/** The preferences of this device, kept as they change. */
export function useStoredPrefs() {
  // Read at once, so that the first screen has its colours wherever the store can answer by then.
  const [prefs, show] = useState(storedPrefs);
  const [ready, setReady] = useState(false);
  const latest = useRef(prefs);

  const replace = useCallback((next: Prefs) => {
    latest.current = next;
    show(next);
  }, []);

  useEffect(() => {
    const load = () => {
      replace(storedPrefs());
      setReady(true);
    };
    keyValue.ready.then(load, load);
  }, [replace]);

  const setPrefs = useCallback(
    (change: Partial<Prefs>) => {
      const next = coercePrefsWorkspace({ ...latest.current, ...change });
      // A write that fails is made good by the next change, which writes the whole record again.
      keyValue.set(PREFS_KEY, JSON.stringify(next)).catch(() => {});
      replace(next);
    },
    [replace],
  );

  return { prefs, ready, setPrefs };
}

/** Whether it is dark now: by the person's choice, by the system or by the hour. */
export function useIsDark({ mode, darkFrom, darkTo }: Prefs): boolean {
  const scheme = useColorScheme();
  const [, tick] = useState(0);

  useEffect(() => {
    if (mode !== 'schedule') return;
    const timer = setInterval(() => tick((count) => count + 1), MINUTE);
    return () => clearInterval(timer);
  }, [mode]);

  if (mode === 'schedule') return darkBySchedule(new Date(), darkFrom, darkTo);
  return mode === 'system' ? scheme !== 'light' : mode === 'dark';
}

function storedPrefs(): Prefs {
  try {
    return readPrefs(keyValue.get(PREFS_KEY));
  } catch {
    return readPrefs(null);
  }
}
