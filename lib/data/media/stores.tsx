/*
 * Creates the shared store through which attachment records are synced.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { MEDIA } from './rows';

export const media = createSyncedStore(MEDIA);
