import { useEffect, useEffectEvent } from 'react';

import { useAccount, type Account } from '@/lib/data/account';
import { atMost } from '@/lib/data/atMost';

import { oneRunAtATime } from './oneRunAtATime';
import { registerSyncer } from './syncers';

const PATIENCE = 3000;

/**
 * Sends files with each sync of the open account; `run` gives the number of changes. They may take minutes on a weak
 * signal: a sync goes on without them, so that a new visit never waits for one.
 */
export function useOwnSyncer(name: string, run: (account: Account) => Promise<number>): void {
  const account = useAccount();
  const latest = useEffectEvent(run);
  useEffect(() => {
    if (!account) return;
    const transfer = oneRunAtATime(() => latest(account));
    // Someone else may have signed in a moment ago, while this account is still open.
    return registerSyncer(name, async (_, user) =>
      user === account.userId ? atMost(PATIENCE, transfer(), 0) : 0,
    );
  }, [name, account]);
}
