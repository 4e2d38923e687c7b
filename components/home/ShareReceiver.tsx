import { useRouter } from 'expo-router';

import { isHeld } from '@/lib/home/held';
import { setPendingShare, type SharedPayload } from '@/lib/home/pending';
import { onForeground } from '@/native/foreground';
import { onShared, takeShared } from '@/native/shared';

import { useOnceInside } from './useOnceInside';

/** Opens what other apps share into this one. Until somebody is signed in and set up, it waits on the phone. */
export function ShareReceiver() {
  const { push } = useRouter();

  useOnceInside(() => {
    const check = () => {
      if (isHeld()) return;
      try {
        const shared = takeShared();
        if (!shared) return;
        setPendingShare(JSON.parse(shared) as SharedPayload);
        push('/compartilhado');
      } catch {
        // Nothing that could be shown.
      }
    };
    check();
    const stopWatching = onForeground((active) => active && check());
    const stopListening = onShared(check);
    return () => {
      stopWatching();
      stopListening();
    };
  });
  return null;
}
