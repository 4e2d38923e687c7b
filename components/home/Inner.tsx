/*
 * Frames the navigation of the app: it waits for account and profile at the start, then draws the
 * stack along with the redirect, workers, banners and covers that the moment calls for. Session,
 * profile and first route segment are gathered in one object, from which both the redirect and the
 * loading cover are decided, so the two judge by the same facts. The hooks stand above the early
 * return because React needs the same ones in each render.
 */
import { Redirect, Stack, useIsFocused, useSegments } from 'expo-router';
import { useEffect, useState, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { BehindLocks } from '@/components/conta/bloqueio/Locks';
import { Loading } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { KeyboardRoom } from '@/components/ui/KeyboardRoom';
import { useRaisedToasts } from '@/components/ui/Outlet';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useOnline } from '@/lib/data/sync/online';
import { isCovered, redirectOf } from '@/lib/home/frame';
import { PUBLIC_SEGMENTS } from '@/lib/home/routes';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useReducedMotion } from '@/lib/theme/motion';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { askPersistentStorage } from '@/native/persistence';

import { OfflineBanner } from './OfflineBanner';
import { OrientationLock } from './OrientationLock';
import { SpokenScreens } from './SpokenScreens';
import { StatusBarCover } from './StatusBarCover';
import { UpdateBanner } from './UpdateBanner';
import { useHomeAhead } from './useOpenTab';
import { Workers } from './Workers';

/** The frame around every screen: it decides between the opening screen, a redirect and the screen asked for. */
export function Inner() {
  const { c } = useTheme();
  const { user, ready: authReady, recovering } = useAuth();
  const { profile, ready, known } = useProfile();
  const online = useOnline();
  const still = useReducedMotion();
  // Set during render further down. The !booted check there lets it happen once; without it each
  // render would ask for another.
  const [booted, setBooted] = useState(false);

  // Hangs on the id and not on the user object, so a new object for the same account does not ask
  // again. Signed out, nothing is asked.
  useEffect(() => {
    if (user?.id) void askPersistentStorage();
  }, [user?.id]);

  // Segments are route names with their groups, which is why '(tabs)' can be compared here
  // although it is not part of the address. The list may be empty, hence the fallback.
  const first = useSegments()[0] ?? '';
  const home = useHomeAhead();
  useRaisedToasts(first === '(tabs)');
  const isPublic = PUBLIC_SEGMENTS.has(first);
  const signedIn = user !== null;
  // A public screen never waits. Elsewhere the session comes first, and the profile counts only
  // for someone signed in: with authReady true and no user, waiting is false even while ready is
  // false.
  const waiting = !isPublic && (!authReady || (signedIn && !ready));
  // Once the app has opened, a later wait never brings the opening screen back.
  if (!waiting && authReady && !booted) setBooted(true);
  // Until the first opening, nothing below is mounted. After it, the stack stays mounted through
  // later waits, so its screens keep their state and a loading view can be laid over them instead.
  if (waiting && !booted) return <Loading label="Abrindo o Velmora…" />;

  const situation = {
    first,
    isPublic,
    authReady,
    signedIn,
    recovering,
    profile: { ready, known, onboarded: profile.onboarded },
  };
  // Null means that the screen asked for may stay. A redirect is drawn beside the stack, not in
  // its place, since the router needs its navigator mounted to follow it. Meanwhile BehindLocks is
  // told that this screen is being left.
  const redirect = redirectOf(situation);
  return (
    <>
      {redirect && <Redirect href={redirect} />}
      <OrientationLock />
      {!isPublic && <Workers />}
      {!isPublic && <SpokenScreens />}
      <BehindLocks away={redirect !== null || home !== null}>
        <OfflineBanner isTold={first === 'painel'}>
          <KeyboardRoom style={{ flex: 1, backgroundColor: c.bg }}>
            <Stack
              screenOptions={{
                headerShown: false,
                contentStyle: { backgroundColor: c.bg },
                animation: still ? 'none' : 'slide_from_right',
                animationDuration: 240,
                gestureEnabled: true,
              }}
              screenLayout={({ children }) => <Returning>{children}</Returning>}
            />
          </KeyboardRoom>
        </OfflineBanner>
        <StatusBarCover />
        <UpdateBanner />
        {isCovered(situation) && (
          <View style={[StyleSheet.absoluteFill, { zIndex: 50, backgroundColor: c.bg }]}>
            <Loading
              label={online ? 'Carregando sua conta…' : 'Sem internet. Sua conta abre quando ela voltar.'}
            />
          </View>
        )}
      </BehindLocks>
    </>
  );
}

/** Who saves by a double tap comes back to a screen whose tabs lie where "Salvar" was. */
function Returning({ children }: PropsWithChildren) {
  // screenLayout wraps each screen in this component, so useIsFocused speaks for that one screen.
  // As a number it goes from 0 to 1 when the screen is come back to, and the guard gets a changed
  // value.
  return (
    <DoubleTapGuard shown={Number(useIsFocused())} style={{ flex: 1 }}>
      {children}
    </DoubleTapGuard>
  );
}
