import { useSegments } from 'expo-router';
import type { PropsWithChildren } from 'react';

import { EmptyState, Screen } from '@/components/ui';
import { NOT_BUILT } from '@/lib/home/notBuilt';

/** The plain page of a screen that is still to be built, with what there is of it already. */
export function NotBuilt({ children }: PropsWithChildren) {
  const route = useSegments().join('/');
  const name = NOT_BUILT[route] ?? NOT_BUILT[`${route}/index`] ?? 'Velmora';
  return (
    <Screen title={name} back={!route.startsWith('(tabs)')}>
      {children}
      <EmptyState icon="construct-outline" title="Esta tela ainda está em construção" />
    </Screen>
  );
}
