/*
 * Creates one shared synced store for each of the two kinds.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { CLASS_BOOKINGS, CLASS_GROUPS } from './rows';

export const classGroups = createSyncedStore(CLASS_GROUPS);
export const classBookings = createSyncedStore(CLASS_BOOKINGS);
