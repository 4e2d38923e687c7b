/*
 * Hands the slug from the address to the classes page as its id, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { ClassesPage } from '@/components/publico/pages';

export default function PublicClasses() {
  const { slug } = useLocalSearchParams<{ slug: string }>();
  return (
    <InApp>
      <ClassesPage id={slug} query={{}} />
    </InApp>
  );
}
