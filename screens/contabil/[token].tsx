/*
 * Shows the public accountant page inside the app, with the route's token as the page's id.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { AccountantPage } from '@/components/publico/pages';

export default function Contabil() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <AccountantPage id={token} query={{}} />
    </InApp>
  );
}
