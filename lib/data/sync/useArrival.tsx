import { useEffect, useState } from 'react';

import type { Account } from '@/lib/data/account';

import { answerOf } from './accountTable';
import { backend } from './backend';
import { ARRIVAL, type SyncRun } from './syncState';

/** Whether this device still waits for what the account has elsewhere. */
export function useArrival({ userId, keys }: Account, lastSync: SyncRun | null): boolean {
  const [arriving, setArriving] = useState(() => keys.get(ARRIVAL) !== null);
  // Without a connection it goes on with the next run.
  if (arriving && lastSync && !lastSync.offline) setArriving(false);

  useEffect(() => {
    if (keys.get('last_sync_ok') !== null) return;
    const profile = backend.from('profiles').select('onboarded').eq('user_id', userId);
    answerOf({ client: backend, userId }, profile.maybeSingle<{ onboarded: boolean }>()).then(
      (found) => setArriving(found?.onboarded === true),
      () => undefined,
    );
  }, [userId, keys]);
  // Closed in between and opened without a network, the app still knows that there is more.
  useEffect(() => {
    if (arriving) void keys.set(ARRIVAL, '1').catch(() => undefined);
    else if (keys.get(ARRIVAL) !== null) void keys.remove(ARRIVAL).catch(() => undefined);
  }, [arriving, keys]);
  return arriving;
}
