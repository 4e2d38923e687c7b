import { createContext, useContext } from 'react';

import type { SyncResult } from '@/lib/data/records/sync';

import type { LiveState } from './realtime';

export type SyncRun = SyncResult & { at: number };

/** How this device and the backend stand. */
export interface SyncState {
  /** The last run and when it ended; null before the first one. */
  lastSync: SyncRun | null;
  /** Changes that wait for the backend, of every kind. */
  pendingCount: number;
  /** Whether changes made elsewhere arrive by themselves. */
  live: LiveState;
  /** A running business is still coming to this device for the first time: what looks empty may not be. */
  arriving: boolean;
}

export const SyncContext = createContext<SyncState>({
  lastSync: null,
  pendingCount: 0,
  live: 'off',
  arriving: false,
});

/**
 * For the few places that tell people about the sync. It changes at least once a minute, and draws them anew each time:
 * whoever only wants to start a sync takes `sync` of `useOperations()`.
 */
export const useSyncState = (): SyncState => useContext(SyncContext);
