/*
 * Shows the public directory inside the app and passes the route's optional search parameters to
 * it as the query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { DirectoryPage } from '@/components/publico/pages';

export default function Diretorio() {
  const query = useLocalSearchParams<{ q?: string; cidade?: string; prof?: string }>();
  return (
    <InApp>
      <DirectoryPage id="" query={query} />
    </InApp>
  );
}
