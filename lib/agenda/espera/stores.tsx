import { createSyncedStore } from '@/lib/data/documents/syncedStore';

import { WAITLIST } from './rows';

export const { use: useWaitlist } = createSyncedStore(WAITLIST);
