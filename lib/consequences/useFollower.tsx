import { useEffect, useEffectEvent, useState } from 'react';

import { useAccount } from '@/lib/data/account';

import { createFollower, type Follower } from './createFollower';
import { lastKnown } from './lastKnown';
import type { Lists } from './records';

/** Null until it is known what the backend lacks. `ready` says that these lists are read; no sync has changed them then. */
export function useFollower(ready: boolean, lists: Pick<Lists, 'clients' | 'appointments'>): Follower | null {
  const account = useAccount();
  const [follower, setFollower] = useState<Follower | null>(null);
  const open = useEffectEvent(async () => {
    const isFirst = account?.keys.get('last_sync_ok') === null;
    const asLastKnown = account && (await lastKnown(account.sql));
    return createFollower(isFirst ? null : asLastKnown, lists);
  });
  useEffect(() => {
    if (!ready) return;
    open().then(
      (opened) => setFollower(() => opened),
      () => undefined, // nothing could be saved either, and the app tells that
    );
  }, [ready]);
  return follower;
}
