/*
 * Hands the token from the address to the booking page as its id, with an empty query.
 */
import { useLocalSearchParams } from 'expo-router';

import { InApp } from '@/components/publico/InApp';
import { ClassBookingPage } from '@/components/publico/pages';

export default function ClientClass() {
  const { token } = useLocalSearchParams<{ token: string }>();
  return (
    <InApp>
      <ClassBookingPage id={token} query={{}} />
    </InApp>
  );
}
