import { useCallback } from 'react';

import { isHeld } from '@/lib/home/held';
import type { WorkArea } from '@/lib/theme/areas';
import { useToast, type Toasts } from '@/lib/toast/useToast';

import { useAreaLock } from './AreaLockProvider';

/**
 * Tells what has happened in an area by itself, whichever screen shows: nothing while the area is locked, nor on a panel
 * that stands before the eyes of other clients.
 */
export function useNewsToast(area: WorkArea): Toasts['show'] {
  const { isLocked } = useAreaLock();
  const { show } = useToast();
  return useCallback(
    (...news) => {
      if (!isLocked(area) && !isHeld()) show(...news);
    },
    [area, isLocked, show],
  );
}
