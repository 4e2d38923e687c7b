import { useEffect, useEffectEvent } from 'react';

import { useSyncState } from '@/lib/data/sync/syncState';
import { today } from '@/lib/format/dates';

import { bills as billStore, txs as entryStore } from '../stores';

import { payAutomatically } from './payAutomatically';

/**
 * Pays the bills that pay themselves after each sync, also one that found no network: only then does this phone know
 * what others have paid. Syncs come when the app opens or returns, after every change, and each minute.
 */
export function AutomaticDebit() {
  const [bills, txs] = [billStore.use(), entryStore.use()];
  const { lastSync } = useSyncState();
  const pay = useEffectEvent(() => payAutomatically({ bills, txs }, today()));
  const isReady = bills.ready && txs.ready;

  useEffect(() => {
    if (isReady && lastSync) pay();
  }, [isReady, lastSync]);
  return null;
}
