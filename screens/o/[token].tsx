/*
 * Takes the token from the route and renders QuotePage for it inside InApp, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { QuotePage } from '@/components/publico/pages';

export default function ClientQuote() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <QuotePage id={token} query={{}} />
    </InApp>
  );
}
