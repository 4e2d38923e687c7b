/*
 * Waits for a signed-in user and gives up after eight seconds, sending the person back to the
 * login.
 */
import { Redirect } from 'expo-router';
import { useEffect, useState } from 'react';

import { Waiting } from '@/components/conta/Waiting';
import { useAuth } from '@/lib/conta/AuthProvider';

const PATIENCE = 8000;

/** Where the way back from Google ends, until the session is there. */
export default function AuthCallback() {
  const { user } = useAuth();
  const [late, setLate] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);

  // The user is tested before the timeout, so a session that arrives late still wins.
  if (user) return <Redirect href="/" />;
  if (late) return <Redirect href="/login" />;
  return <Waiting title="Entrando…" label="Concluindo o login…" />;
}
