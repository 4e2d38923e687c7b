import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { isHeld } from '@/lib/home/held';
import { setPendingShare, type SharedPayload } from '@/lib/home/pending';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { onForeground } from '@/native/foreground';
import { onShared, takeShared } from '@/native/shared';

/** The first screen stands by then, so that "back" has somewhere to lead. */
const AFTER_START = 800;

/** Opens what other apps share into this one. Until somebody is signed in and set up, it waits on the phone. */
export function ShareReceiver() {
  const { push } = useRouter();
  const isIn = useAuth().user !== null;
  const { onboarded } = useProfile().profile;

  const check = useEffectEvent(() => {
    if (isHeld()) return;
    try {
      const shared = takeShared();
      if (!shared) return;
      setPendingShare(JSON.parse(shared) as SharedPayload);
      push('/compartilhado');
    } catch {
      // Nothing that could be shown.
    }
  });

  const open = isIn && onboarded;
  useEffect(() => {
    if (!open) return;
    const timer = setTimeout(check, AFTER_START);
    const stopWatching = onForeground((active) => active && check());
    const stopListening = onShared(check);
    return () => {
      clearTimeout(timer);
      stopWatching();
      stopListening();
    };
  }, [open]);
  return null;
}
