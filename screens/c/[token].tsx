/*
 * Hands the token from the address to the visit page as its id, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { VisitPage } from '@/components/publico/pages';

export default function ClientVisit() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <VisitPage id={token} query={{}} />
    </InApp>
  );
}
