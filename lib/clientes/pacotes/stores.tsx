/*
 * Creates the shared store through which packages are read and changed.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { PACKAGES } from './rows';

export const packages = createSyncedStore(PACKAGES);
