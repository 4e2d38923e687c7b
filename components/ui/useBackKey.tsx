import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { onBackKey } from '@/native/backKey';

/** The phone's back key, and a browser's, goes back inside the screen for as long as there is a way; null lets it leave. */
export function useBackKey(goBack: (() => void) | null) {
  const press = useEffectEvent(() => goBack?.());
  // Another screen may lie over this one, and the key belongs to that.
  const staysInside = useIsFocused() && goBack !== null;
  useEffect(() => {
    if (!staysInside) return;
    return onBackKey(() => press());
  }, [staysInside]);
}
