/*
 * Reports how the signed-in account uses the app and shows Suspended when useSuspended says so.
 * Signing in starts the timers and the foreground listener; signing out or changing the account
 * clears them. A second effect counts the screens by their path.
 */
import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { askSuspended, useSuspended } from '@/lib/conta/suspension';
import { screenOf } from '@/lib/home/events/screenOf';
import { flush, setTrackingUser, track } from '@/lib/home/events/track';
import { recordOpening, recordSignIn, reportFailures } from '@/lib/home/usage';
import { onForeground } from '@/native/foreground';

import { Suspended } from './Suspended';

const FIRST_FLUSH = 5000;
const FLUSH_EVERY = 60_000;
/** An address that only leads on to another one is no visit. */
const VISIT = 500;

/** Notes how the app is used, and closes it for an account that the service has suspended. */
export function Tracker() {
  const { user, signOut } = useAuth();
  const suspended = useSuspended();
  const userId = user?.id;
  const path = usePathname() || '/';

  // An effect event calls the latest signOut without being a dependency, so a new signOut does not
  // restart the timers below.
  const checkAccount = useEffectEvent(async () => {
    if (await askSuspended()) await signOut();
  });

  useEffect(reportFailures, []);

  useEffect(() => {
    // Stands before the early return so that signing out is passed on, too.
    setTrackingUser(userId !== undefined);
    if (userId === undefined) return;
    recordOpening(userId);
    recordSignIn().catch(() => undefined);
    void checkAccount();

    const first = setTimeout(() => void flush(), FIRST_FLUSH);
    const every = setInterval(() => void flush(), FLUSH_EVERY);
    const stopListening = onForeground((active) => {
      // Going to the background sends at once, as timers may stand still there. Coming back counts
      // as an opening and asks about the account again.
      if (!active) return void flush();
      track('open', 'app', 'geral');
      void checkAccount();
    });
    return () => {
      clearTimeout(first);
      clearInterval(every);
      stopListening();
    };
  }, [userId]);

  useEffect(() => {
    const screen = userId === undefined ? null : screenOf(path);
    if (!screen) return;
    // A path left after 300 ms clears its timer and is not counted.
    const timer = setTimeout(() => track('screen', screen.name, screen.area), VISIT);
    return () => clearTimeout(timer);
  }, [userId, path]);

  return suspended && <Suspended />;
}
