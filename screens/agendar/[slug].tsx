import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';

import { InApp } from '@/components/publico/InApp';
import { BookingPage } from '@/components/publico/pages';
import { today } from '@/lib/format/dates';
import { useShownStyle } from '@/lib/perfil/pageImages/useShownStyle';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { usePageStyle } from '@/lib/perfil/usePageStyle';
import { previewOf } from '@/lib/publico/preview';

export default function Booking() {
  const { slug, ...query } = useLocalSearchParams<{ slug: string; demo?: string }>();
  const { profile } = useProfile();
  // On a page that is opened anew, the profile comes a moment later.
  const known = useMemo(() => previewOf(profile, today()), [profile]);
  const style = useShownStyle(usePageStyle().style);
  return (
    <InApp>
      <BookingPage id={slug} query={query} preview={query.demo === '1' ? { ...known, style } : undefined} />
    </InApp>
  );
}
