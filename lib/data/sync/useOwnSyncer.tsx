import { useEffect, useEffectEvent } from 'react';

import { useAccount, type Account } from '@/lib/data/account';

import { registerSyncer } from './syncers';

/** Takes part in each sync of the open account; `run` gives the number of changes. */
export function useOwnSyncer(name: string, run: (account: Account) => Promise<number>): void {
  const account = useAccount();
  const latest = useEffectEvent(run);
  useEffect(() => {
    if (!account) return;
    // Someone else may have signed in a moment ago, while this account is still open.
    return registerSyncer(name, async (_, user) => (user === account.userId ? latest(account) : 0));
  }, [name, account]);
}
