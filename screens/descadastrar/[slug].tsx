/*
 * Shows the public unsubscribe page inside the app: the slug becomes its id, and the remaining
 * parameters go along as its query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { UnsubscribePage } from '@/components/publico/pages';

export default function Descadastrar() {
  const { slug, ...query } = useLocalSearchParams<{ slug: string; e?: string }>();
  return (
    <InApp>
      <UnsubscribePage id={slug} query={query} />
    </InApp>
  );
}
