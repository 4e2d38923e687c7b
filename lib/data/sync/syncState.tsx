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
}

export const SyncContext = createContext<SyncState>({
  lastSync: null,
  pendingCount: 0,
  live: 'off',
});

/**
 * For the few places that tell people about the sync. It changes at least once a minute, and draws them anew each time:
 * whoever only wants to start a sync takes `sync` of `useOperations()`.
 */
export const useSyncState = (): SyncState => useContext(SyncContext);

/** An entry that is there as long as that lasts. */
export const ARRIVAL = 'pending_arrival';

export const ArrivingContext = createContext(false);

/** Whether a running business is still coming to this device for the first time: what looks empty may not be. */
export const useArriving = (): boolean => useContext(ArrivingContext);

/** Whether lists can be believed. `isRead` says that they were read from the device. */
export const useIsWhole = (isRead: boolean): boolean => !useArriving() && isRead;

/** Whether a record that is not in the list may still be on its way. `id` is missing or "novo" for one that is made. */
export function useIsComing(list: readonly { id: string }[], id?: string): boolean {
  const isMade = id === undefined || id === 'novo';
  const isMissing = !isMade && !list.some((record) => record.id === id);
  // Whether anything arrives is known only after a while; a link may also lead to what another phone has just made.
  const isFirstRun = useSyncState().lastSync === null;
  return (useArriving() || isFirstRun) && isMissing;
}
