/*
 * Hands the token from the address to the rating page as its id, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { RatingPage } from '@/components/publico/pages';

export default function Avaliar() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <RatingPage id={token} query={{}} />
    </InApp>
  );
}
