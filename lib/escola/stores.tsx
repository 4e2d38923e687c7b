/*
 * Makes the store through which `useProgress` reads and saves learning progress.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { PROGRESS } from './rows';

export const progressStore = createSyncedStore(PROGRESS);
