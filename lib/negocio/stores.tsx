/*
 * Creates the synced store of expenses once, when the module loads, so that all importers share
 * it.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { EXPENSES } from './rows';

export const expenses = createSyncedStore(EXPENSES);
