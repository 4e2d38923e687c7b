import { useCallback, useEffect, useMemo, useState } from 'react';

import type { Account } from '@/lib/data/account';
import { debounce } from '@/lib/data/debounce';
import type { Store } from '@/lib/data/records/store';
import { syncNow, type Device, type SyncResult } from '@/lib/data/records/sync';
import { inForeground, onForeground } from '@/native/foreground';

import { backend } from './backend';
import { oneRunAtATime } from './oneRunAtATime';
import { setNetFromSync } from './online';
import { startRealtime, type LiveState } from './realtime';
import { setSyncRequester } from './syncers';
import type { SyncRun, SyncState } from './syncState';
import { countUnsent } from './unsentSql';
import { useArrival } from './useArrival';

const AFTER_CHANGE = 1500;
const WHILE_OPEN = 60_000;

/**
 * Decides when the device and the backend are brought together: once the records are read, shortly after a change,
 * when the app comes to the foreground, every minute while it is there, and when the backend tells of a change.
 */
export function useSync(
  account: Account,
  store: Store,
  ready: boolean,
  onOverruled: Device['onOverruled'],
): {
  state: SyncState;
  arriving: boolean;
  /** Syncs now. A run that is going on is followed by another. */
  sync(): Promise<SyncRun>;
} {
  const [lastSync, setLastSync] = useState<SyncRun | null>(null);
  const [pendingCount, setPendingCount] = useState(0);
  const [live, setLive] = useState<LiveState>('off');

  const count = useCallback(async () => setPendingCount(await countUnsent(account.sql)), [account]);

  const sync = useMemo(
    () =>
      oneRunAtATime(async () => {
        const result = await timed(syncNow({ account, store, client: backend, onOverruled }));
        setLastSync(result);
        setNetFromSync(result);
        if (result.ok && !result.skipped)
          await account.keys.set('last_sync_ok', String(result.at)).catch(() => undefined);
        await count();
        return result;
      }),
    [account, store, count, onOverruled],
  );

  useEffect(() => {
    // The run that follows the first reading covers what was asked before it.
    if (!ready) return;
    const run = () => void sync().catch(() => undefined);
    const soon = debounce(run, AFTER_CHANGE);
    setSyncRequester(() => {
      void count().catch(() => undefined);
      soon();
    });
    const stopListening = onForeground((active) => active && run());
    const timer = setInterval(() => inForeground() && run(), WHILE_OPEN);
    const stopRealtime = startRealtime(backend, run, setLive);
    run();
    return () => {
      setSyncRequester(null);
      soon.cancel();
      stopListening();
      clearInterval(timer);
      stopRealtime();
    };
  }, [ready, sync, count]);

  const arriving = useArrival(account, lastSync);
  const state = useMemo(() => ({ lastSync, pendingCount, live }), [lastSync, pendingCount, live]);
  return { state, arriving, sync };
}

const timed = async (run: Promise<SyncResult>) => ({ ...(await run), at: Date.now() });
