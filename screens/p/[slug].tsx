/*
 * Takes the slug from the route and renders StorefrontPage for it inside InApp, with an empty
 * query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { StorefrontPage } from '@/components/publico/pages';

export default function Vitrine() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return (
    <InApp>
      <StorefrontPage id={slug} query={{}} />
    </InApp>
  );
}
