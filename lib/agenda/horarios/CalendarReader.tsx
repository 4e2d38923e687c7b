import { useEffect, useRef } from 'react';

import { useSyncState } from '@/lib/data/sync/syncState';

import { autoSyncIcs, STALE_AFTER } from './externalCalendar';

/** A phone keeps the app open for days: the times of the other calendar are read anew whenever it is used again. */
export function CalendarReader() {
  const { lastSync } = useSyncState();
  const readAt = useRef(0);
  useEffect(() => {
    // A sync that worked also says that there is a network.
    if (!lastSync?.ok || lastSync.skipped || lastSync.at - readAt.current <= STALE_AFTER) return;
    readAt.current = lastSync.at;
    autoSyncIcs().then(
      (at) => (readAt.current = at),
      () => undefined,
    );
  }, [lastSync]);
  return null;
}
