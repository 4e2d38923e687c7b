/*
 * Takes the slug from the route and renders QueuePage for it inside InApp, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { QueuePage } from '@/components/publico/pages';

export default function FilaPublica() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return (
    <InApp>
      <QueuePage id={slug} query={{}} />
    </InApp>
  );
}
