/*
 * Creates the synced stores of the settings and the rules.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { AUTO_SETTINGS, RULES } from './rows';

export const autoSettings = createSyncedStore(AUTO_SETTINGS);
export const rules = createSyncedStore(RULES);
