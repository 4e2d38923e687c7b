/*
 * Opens a gift page within the app, passing the route's code as its id and an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { GiftPage } from '@/components/publico/pages';

export default function Vale() {
  const { code } = useLocalSearchParams<{ code: string }>();
  return (
    <InApp>
      <GiftPage id={code} query={{}} />
    </InApp>
  );
}
