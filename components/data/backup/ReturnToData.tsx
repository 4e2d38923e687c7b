import { router } from 'expo-router';
import { useEffect } from 'react';

import { hasOutcome } from '@/lib/data/backup/outcome';

/** After a restore the app begins anew, at its first screen: back to the one that has the outcome to tell. */
export function ReturnToData() {
  useEffect(() => {
    if (hasOutcome()) router.replace('/ajustes/dados');
  }, []);
  return null;
}
