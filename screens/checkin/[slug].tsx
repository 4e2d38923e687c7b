/*
 * Hands the slug from the address to the check-in page as its id, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { CheckinPage } from '@/components/publico/pages';

export default function CheckinPublico() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return (
    <InApp>
      <CheckinPage id={slug} query={{}} />
    </InApp>
  );
}
