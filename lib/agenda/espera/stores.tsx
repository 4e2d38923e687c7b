/*
 * Creates the synced store of waitlist entries and its hook.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { WAITLIST } from './rows';

export const waitlist = createSyncedStore(WAITLIST);
export const { use: useWaitlist } = waitlist;
