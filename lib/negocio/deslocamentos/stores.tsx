import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { TRIPS } from './rows';

export const trips = createSyncedStore(TRIPS);
export const { Provider: TripsProvider, use: useTrips } = trips;
