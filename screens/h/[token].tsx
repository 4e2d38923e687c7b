/*
 * Takes the token from the route and renders HistoryPage for it inside InApp, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { HistoryPage } from '@/components/publico/pages';

export default function Historico() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <HistoryPage id={token} query={{}} />
    </InApp>
  );
}
