import { usePathname } from 'expo-router';
import type { PropsWithChildren } from 'react';
import { View, type ViewProps } from 'react-native';

import { AppLockProvider, useAppLock } from '@/lib/conta/bloqueio/AppLockProvider';
import { AreaLockProvider, useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { homeAhead } from '@/lib/home/opening';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AppLockCover } from './AppLockCover';
import { AreaGate } from './AreaGate';
import { BiometricOffer } from './BiometricOffer';

/** Knows what is locked, wherever it is asked. */
export function Locks({ children }: PropsWithChildren) {
  return (
    <AppLockProvider>
      <AreaLockProvider path={useShownPath()}>{children}</AreaLockProvider>
    </AppLockProvider>
  );
}

/** The address of the screen on show. The start of the app is none: nobody is asked for a PIN on the way through it. */
function useShownPath(): string {
  const path = usePathname();
  const { ready, prefs } = useTheme();
  if (path !== '/') return path;
  return ready ? (homeAhead(prefs) ?? path) : '';
}

/**
 * Shows the app, or in its place what unlocks it. The screens stay as they are behind it, and what works in the
 * background goes on. `away` hides them too: the one on show is about to be left.
 */
export function BehindLocks({ away, children }: PropsWithChildren<{ away: boolean }>) {
  const { covered } = useAppLock();
  const { gated } = useAreaLock();
  return (
    <>
      <View {...(covered || gated || away ? HIDDEN : SHOWN)}>{children}</View>
      {gated && !covered && <AreaGate key={gated} area={gated} />}
      {covered && <AppLockCover />}
      <BiometricOffer />
    </>
  );
}

const SHOWN: ViewProps = { style: { flex: 1 } };
const HIDDEN: ViewProps = {
  style: { flex: 1, opacity: 0, pointerEvents: 'none' },
  'aria-hidden': true,
  importantForAccessibility: 'no-hide-descendants',
};
