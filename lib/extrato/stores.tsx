/*
 * Creates the synced stores for imports, column presets and card sales once, when the module
 * loads, so that everything importing them shares the same instances.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { BATCHES, CARD_SALES, PRESETS } from './rows';

export const batches = createSyncedStore(BATCHES);
export const presets = createSyncedStore(PRESETS);
export const cardSales = createSyncedStore(CARD_SALES);
