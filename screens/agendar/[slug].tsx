import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { InApp } from '@/components/publico/InApp';
import { BookingPage } from '@/components/publico/pages';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { previewOf } from '@/lib/publico/preview';

export default function Booking() {
  const { slug, ...query } = useLocalSearchParams<{ slug: string; demo?: string }>();
  const { profile } = useProfile();
  const [preview] = useState(() => previewOf(profile, today()));
  return (
    <InApp>
      <BookingPage id={slug} query={query} preview={query.demo === '1' ? preview : undefined} />
    </InApp>
  );
}
