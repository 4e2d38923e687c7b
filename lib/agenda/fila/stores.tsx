/*
 * Creates the synced store of walk-ins and its hook.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { WALK_INS } from './rows';

export const queueStore = createSyncedStore(WALK_INS);
export const { use: useQueue } = queueStore;
