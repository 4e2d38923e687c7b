import { usePathname, useSegments } from 'expo-router';
import type { PropsWithChildren } from 'react';

import { EmptyState, Screen } from '@/components/ui';
import { NOT_BUILT } from '@/lib/home/notBuilt';
import { HOME_HREF, type HomeArea } from '@/lib/theme/areas';

import { AreaHeader } from './AreaHeader';

/** The plain page of a screen that is still to be built, with what there is of it already. */
export function NotBuilt({ children }: PropsWithChildren) {
  const route = useSegments().join('/');
  const path = usePathname();
  const home = (Object.keys(HOME_HREF) as HomeArea[]).find((area) => HOME_HREF[area] === path);
  const name = NOT_BUILT[route] ?? NOT_BUILT[`${route}/index`] ?? 'Velmora';
  return (
    <Screen title={home ? undefined : name} back={!route.startsWith('(tabs)')}>
      {home && <AreaHeader current={home} />}
      {children}
      <EmptyState icon="construct-outline" title="Esta tela ainda está em construção" />
    </Screen>
  );
}
