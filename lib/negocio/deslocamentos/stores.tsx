/*
 * Makes the synced store of trips and names its hook.
 */
import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { TRIPS } from './rows';

export const trips = createSyncedStore(TRIPS);
export const { use: useTrips } = trips;
