/*
 * Runs the sign-in form, with its starting mode taken from the modo parameter, and sends a
 * signed-in person home.
 */
import { Redirect, useLocalSearchParams, useRouter } from 'expo-router';

import { SignIn } from '@/components/conta/SignIn';
import { useSignIn } from '@/components/conta/useSignIn';
import { useBackKey } from '@/components/ui/useBackKey';
import { useAuth } from '@/lib/conta/AuthProvider';
import { modeOf } from '@/lib/conta/signInForm';

export default function Login() {
  const { modo } = useLocalSearchParams<{ modo?: string }>();
  const { user, recovering } = useAuth();
  const router = useRouter();
  const signIn = useSignIn(modeOf(modo));
  // The welcome step registers no handler of its own.
  useBackKey(signIn.mode === 'welcome' ? null : signIn.back);
  // During recovery a user already exists, yet must stay here.
  if (user && !recovering) return <Redirect href="/" />;
  return <SignIn {...signIn} readTerms={() => router.push('/termos')} />;
}
