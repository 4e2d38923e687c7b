import { useEffect, useEffectEvent } from 'react';

import { useAccount, type Account } from '@/lib/data/account';

import { besides } from './besides';
import { registerSyncer } from './syncers';

/** Sends files with each sync of the open account, which does not wait for them; `run` gives the number of changes. */
export function useOwnSyncer(name: string, run: (account: Account) => Promise<number>): void {
  const account = useAccount();
  const latest = useEffectEvent(run);
  useEffect(() => {
    if (!account) return;
    const transfer = besides(() => latest(account));
    // Someone else may have signed in a moment ago, while this account is still open.
    return registerSyncer(name, async (_, user) => (user === account.userId ? transfer() : 0));
  }, [name, account]);
}
