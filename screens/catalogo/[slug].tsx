/*
 * Splits the slug from the other address params, such as demo, and passes those on as the query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { CatalogPage } from '@/components/publico/pages';

export default function Catalogo() {
  const { slug, ...query } = useLocalSearchParams<{ slug: string; demo?: string }>();
  return (
    <InApp>
      <CatalogPage id={slug} query={query} />
    </InApp>
  );
}
