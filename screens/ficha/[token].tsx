/*
 * Takes the token from the route and renders FormPage for it inside InApp, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { FormPage } from '@/components/publico/pages';

export default function FichaPublica() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <FormPage id={token} query={{}} />
    </InApp>
  );
}
