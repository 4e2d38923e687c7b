import { useEffect } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useAccount, type Account } from '@/lib/data/account';
import { backend } from '@/lib/data/sync/backend';
import { useSyncState } from '@/lib/data/sync/syncState';
import { useToast } from '@/lib/toast/useToast';

import { backupDue, getFreq, lastTry, TooLarge, uploadBackup } from './cloudBackup';
import { buildFullBackup } from './makeBackup';

/** The start of the app has other things to do. */
const AFTER_START = 30_000;

/**
 * Copies the account to the cloud when it is time, once each time the app is opened. A new phone waits until it has
 * everything: its copy would take the place of a full one.
 */
export function AutoBackup() {
  const { user } = useAuth();
  const account = useAccount();
  const { lastSync } = useSyncState();
  const { show } = useToast();
  const isComplete =
    lastSync !== null && ((lastSync.ok && !lastSync.skipped) || account?.keys.get('last_sync_ok') != null);
  const isActive = isComplete && user !== null && user.id === account?.userId;

  useEffect(() => {
    if (!isActive || !account) return;
    const failed = (error: unknown) => {
      // Any other is tried again when the app is opened next.
      if (error instanceof TooLarge) show(error.message);
    };
    const timer = setTimeout(() => void copy(account).catch(failed), AFTER_START);
    return () => clearTimeout(timer);
  }, [isActive, account, show]);
  return null;
}

async function copy(account: Account): Promise<void> {
  if (!backupDue(lastTry(account.keys), getFreq(account.keys))) return;
  const backup = await buildFullBackup(account);
  if (backup.clients.length + backup.appointments.length > 0) await uploadBackup(backend, account, backup);
}
