import { useEffect, useRef } from 'react';

import { useSyncState } from '@/lib/data/sync/syncState';

import { isOpen, type AccountantCloud } from './useAccountantCloud';

/**
 * Each visit to the screen brings the accountant's page up to date once. A phone that has not heard of the others yet
 * would publish less than is there already.
 */
export function FreshLink({ cloud }: { cloud: AccountantCloud }) {
  const { lastSync } = useSyncState();
  const done = useRef(false);
  useEffect(() => {
    if (done.current || !lastSync?.ok || !cloud.closings || !isOpen(cloud.share)) return;
    done.current = true;
    void cloud.updateQuietly();
  });
  return null;
}
