import { Redirect } from 'expo-router';

import { Loading } from '@/components/ui';
import { useAuth } from '@/lib/conta/AuthProvider';

/** The neutral address that adverts and the web site link to. */
export default function AppEntry() {
  const { user, ready } = useAuth();
  if (!ready) return <Loading />;
  return <Redirect href={user ? '/' : '/login'} />;
}
