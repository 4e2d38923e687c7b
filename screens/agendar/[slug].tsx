/*
 * Serves the public booking page for a slug, either as clients get it or, with demo=1, as a
 * preview built from the profile on this device. Both ways end in the same BookingPage; the
 * preview only adds a prop.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { InApp } from '@/components/publico/InApp';
import type { PageQuery } from '@/components/publico/pageProps';
import { BookingPage } from '@/components/publico/pages';
import { useAuth } from '@/lib/conta/AuthProvider';
import { today } from '@/lib/format/dates';
import { useShownStyle } from '@/lib/perfil/pageImages/useShownStyle';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePageStyle } from '@/lib/perfil/usePageStyle';
import { previewOf } from '@/lib/publico/preview';

export default function Booking() {
  const { slug, ...query } = useLocalSearchParams<{ slug: string; demo?: string }>();
  const { user } = useAuth();
  const { ready } = useProfile();
  const isPreview = query.demo === '1';
  // The preview takes its copy of the profile once, at mount, so with a signed-in user it must
  // wait until the profile is ready. With no user there is nothing to wait for.
  return (
    <InApp>
      {!isPreview && <BookingPage id={slug} query={query} />}
      {isPreview && (ready || !user) && <Preview slug={slug} query={query} />}
    </InApp>
  );
}

/** The page as it would be with the profile that this device has when it opens. */
function Preview({ slug, query }: { slug: string; query: PageQuery }) {
  const { profile } = useProfile();
  // The initialiser runs once, so later changes to the profile do not alter an open preview. The
  // style below is read again on each render.
  const [known] = useState(() => previewOf(profile, today()));
  const style = useShownStyle(usePageStyle().style);
  return <BookingPage id={slug} query={query} preview={{ ...known, style }} />;
}
