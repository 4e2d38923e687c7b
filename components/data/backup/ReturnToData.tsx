import { router } from 'expo-router';
import { useEffect } from 'react';

import { useHomeAhead } from '@/components/home/useOpenTab';
import { hasOutcome } from '@/lib/data/backup/outcome';

/** After a restore the app begins anew, at its first screen: back to the one that has the outcome to tell. */
export function ReturnToData() {
  // Where the first screen itself leads on, this one would be left again.
  const isLeaving = useHomeAhead() !== null;
  useEffect(() => {
    if (!isLeaving && hasOutcome()) router.replace('/ajustes/dados');
  }, [isLeaving]);
  return null;
}
