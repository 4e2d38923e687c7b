/*
 * Gives a client page what it needs to run inside the app: a way to open paths through the router,
 * the safe margins of the screen, and a loading card while its code or data is awaited.
 */
import { router, type Href } from 'expo-router';
import { Suspense, type ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { LoadingCard } from './frame/LoadingCard';
import { PageHost } from './frame/PageHost';
import { PublicPage } from './frame/PublicPage';

/** A client page opened inside the app, where the professional looks at it ("Ver página"). */
export function InApp({ children }: { children: ReactNode }) {
  const { top, bottom } = useSafeAreaInsets();
  // With `replace` the current screen gives way to the next one, so going back doesn't return to
  // it; otherwise the next is put on top.
  const open = (path: string, how?: { replace: boolean }) =>
    how?.replace ? router.replace(path as Href) : router.push(path as Href);
  return (
    <PageHost value={{ open, top, bottom }}>
      <Suspense
        fallback={
          <PublicPage title="Velmora">
            <LoadingCard />
          </PublicPage>
        }
      >
        {children}
      </Suspense>
    </PageHost>
  );
}
