/*
 * Root layout: the providers wrap the app's content, the link element and the dialog layer, so all
 * three can read the shared contexts. Imports run in order, so the first one has to stay first.
 */
import '@/lib/home/events/startTime'; // the clock of the start runs from here

import { useEffect } from 'react';

import { LinkToOther } from '@/components/conta/LinkToOther';
import { Inner } from '@/components/home/Inner';
import { Providers } from '@/components/home/Providers';
import { useSteadyRoot } from '@/components/home/useSteadyRoot';
import { DialogLayer } from '@/components/ui';
import { probeDomain } from '@/lib/perfil/probeDomain';

export { ErrorScreen as ErrorBoundary } from '@/components/home/ErrorScreen';

export default function RootLayout() {
  useSteadyRoot();
  // The void keeps the effect from returning what probeDomain gives, since React accepts only a
  // cleanup function there. The empty list runs it once per mount.
  useEffect(() => void probeDomain(), []);
  return (
    <Providers>
      <Inner />
      <LinkToOther />
      <DialogLayer />
    </Providers>
  );
}
