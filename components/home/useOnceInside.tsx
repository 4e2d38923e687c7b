import { useEffect, useEffectEvent } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** The first screen stands by then, so that "back" has somewhere to lead. */
const AFTER_START = 800;

/** For what opens a screen from outside: starts once somebody is signed in and set up; what it gives back ends it. */
export function useOnceInside(start: () => () => void): void {
  const isIn = useAuth().user !== null;
  const { onboarded } = useProfile().profile;
  const begin = useEffectEvent(start);
  const open = isIn && onboarded;
  useEffect(() => {
    if (!open) return;
    let stop: (() => void) | undefined;
    const timer = setTimeout(() => (stop = begin()), AFTER_START);
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [open]);
}
