/*
 * Asks once, on mount, to keep phones upright and ignores a failure.
 */
import { useEffect } from 'react';

import { keepPhonesUpright } from '@/native/orientation';

export function OrientationLock() {
  useEffect(() => {
    keepPhonesUpright().catch(() => undefined);
  }, []);
  return null;
}
